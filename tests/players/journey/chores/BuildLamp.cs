using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Carries the towers to Lamp Rock, has the Great Lamp built, and lets it shine.</summary>
internal sealed class BuildLamp(Keeper keeper) : Chore(keeper)
{
    public override IEnumerable<string> Goals => Game.Module<CastleOperationModule>().GetAllCastle().Any() ? [] : ["the Great Lamp"];

    public override bool TryDo()
    {
        if (Sight.OfType(GoodsTypeDef.Foundation).FirstOrDefault() is not { } rock)
            return false;
        if (Sight.Items.Find(item => Game.Goods.CheckOnDragEntityCanBuildFoundation(item.EntityId, rock.Location)) is { } tower)
        {
            Hand.Drag(tower, rock.Location);
            Game.Seconds(2);
            return true;
        }
        if (rock.GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber) < GoodsModule.FoundationPlaces || !Sight.HasFreeWorker)
            return false;
        Hand.Tap(rock, "BuildPopup/ButtonSend");
        return true;
    }
}
