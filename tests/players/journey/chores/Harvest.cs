using Hotfix.Common.Constant;
using Hotfix.Game.Entities;

namespace Tests.Players.Journey.Chores;

/// <summary>Picks ripe beds. They ripen faster than anybody can pick them, so only those whose produce is wanted come before other work.</summary>
internal sealed class Harvest(Keeper keeper) : Chore(keeper)
{
    /// <summary>Beds and their produce have the same place among their chains.</summary>
    private const int FromBedToProduce = 10;

    /// <summary>For the turns in which there is nothing better to do.</summary>
    public bool PicksAll { get; init; }

    public override bool TryDo()
    {
        if (Sight.FreeCells < MakeRoom.LeastRoom)
            return false;
        if (Sight.OfType(GoodsTypeDef.FruitTrees).FirstOrDefault(bed => bed.HasDrops() && (PicksAll || IsWanted(bed))) is not { } ripe)
            return false;
        if (Hand.Tap(ripe))
            Game.Step(.5f);
        return true;
    }

    private bool IsWanted(GoodsEntity bed)
    {
        int produce = (bed.Chain + FromBedToProduce) * 1000 + 1;
        return Sight.Lacking.ContainsKey(produce)
            || Sight.Lacking.ContainsKey(produce + 1)
            || Sight.TaskAsks(TaskType.CollectGoods, produce);
    }
}
