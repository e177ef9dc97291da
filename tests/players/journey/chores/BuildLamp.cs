using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Carries the towers to Lamp Rock, has the Great Lamp built, and lets it shine.</summary>
internal sealed class BuildLamp(Keeper keeper) : Chore(keeper)
{
    public override IEnumerable<string> Goals => Game.Module<CastleOperationModule>().GetAllCastle().Any() ? [] : ["the Great Lamp"];

    public override bool TryDo()
    {
        if (Sight.OfType(GoodsTypeDef.Castle).FirstOrDefault() is { } lamp)
            return Tend(lamp);
        return Sight.OfType(GoodsTypeDef.Foundation).FirstOrDefault() is { } rock && Raise(rock);
    }

    private bool Tend(GoodsEntity lamp)
    {
        if (
            !CastleUtils.IsTopLevel(lamp)
            && Sight.Items.Find(item => item.IsLastOfChain && Game.Goods.BuildingIsCanDevoured(lamp.EntityId, item.EntityId)) is { } food
        )
        {
            Hand.Drag(food, lamp.Location);
            Game.Seconds(2);
            return true;
        }
        if (
            lamp.HasDrops()
            || ServerClock.Now < CastleUtils.GetRestEnd(lamp)
            || !Sight.HasFreeWorker
            || !Game.Island.HaveEnoughPhysical(CastleUtils.GetCastleLevelConfig(lamp)!.Consume)
        )
            return false;
        if (Hand.Tap(lamp, "CastleProductPopup/ButtonSend"))
            Game.Seconds(GoodsModule.CastleWorkTime, step: .5f);
        return true;
    }

    private bool Raise(GoodsEntity rock)
    {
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
