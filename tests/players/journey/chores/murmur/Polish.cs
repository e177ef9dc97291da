/*
 * Does one thing in a call, in a fixed order: a kit is tapped first, then a marked treasure, and
 * the reward button only when neither is left and the points are full.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores.Murmur;

/// <summary>Pockets polishing kits, polishes the treasures that are marked, and takes the prize for the points.</summary>
internal sealed class Polish(Keeper keeper) : MurmurChore(keeper)
{
    /// <summary>
    /// The goal is met once any Star Hall on the island has an exhibition level above 0.
    /// </summary>
    protected override IEnumerable<string> Missing =>
        Game.ItemsOf(GoodsIds.StarHall).Exists(hall => hall.GetIntProperty(GoodsPropertyType.ExhibitionLevel) > 0) ? [] : ["the Star Hall"];

    protected override bool TryDoThere()
    {
        var polishing = Game.Module<MaintainModule>();
        if (Sight.OfType(GoodsTypeDef.MaintainItem).FirstOrDefault() is { } kit)
            Hand.Tap(kit);
        else if (Sight.Items.Find(item => polishing.EntityIsMaintain(item.EntityId)) is { } treasure)
            Hand.Tap(treasure);
        else if (polishing.IsPointFull)
            Hand.Tap("HomeMaintenanceRewardButton");
        else
            return false;
        Game.Seconds(1, step: .5f);
        return true;
    }
}
