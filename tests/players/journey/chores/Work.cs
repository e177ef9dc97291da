using Hotfix.Common.Constant;
using Hotfix.Game.Entities;

namespace Tests.Players.Journey.Chores;

/// <summary>Spends energy: fells trees and rocks first, since they free cells, and then digs in the mines.</summary>
internal sealed class Work(Keeper keeper) : Chore(keeper)
{
    /// <summary>The dearest round of work. With less the player counts as out of energy.</summary>
    public const int MostEnergy = 5;

    private const int DigSeconds = 2;

    public override bool TryDo()
    {
        if (Sight.IsTeaShopOpen && !Game.Island.HaveEnoughPhysical(MostEnergy) || Sight.FreeCells == 0)
            return false;
        var place = Sight
            .OfType(GoodsTypeDef.ResourcesTree, GoodsTypeDef.Ore)
            .Where(item => !item.HasBegun() && !item.HasDrops() && (Sight.HasFreeWorker || !item.NeedsWorker))
            .OrderByDescending(item => Sight.TaskAsks(TaskType.GoodsDig, item.GoodsId))
            .ThenBy(item => item.GoodsType == GoodsTypeDef.Ore)
            .FirstOrDefault();
        if (place == null)
            return false;
        if (Hand.Tap(place, "FellingTreePopup/ButtonFelling") && place.GoodsType == GoodsTypeDef.Ore)
            Game.Seconds(DigSeconds, step: .5f);
        return true;
    }
}
