using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.Modules;

/// <summary>Mines are dug for energy. When one is empty it rests as a building site and comes back a stage or a star higher.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Seconds that a dig is shown.</summary>
    private const int DigTime = 3;

    /// <summary>One whole dig. False when the rules refuse it; the mine is idle again either way.</summary>
    public bool DigMine(GoodsEntity ore)
    {
        if (HasDrops(ore) || StartDigMine(ore) != 0)
            return false;
        BeginToDig(ore);
        DigMineComplete(ore);
        bool isDug = ore.GetBooleanProperty(GoodsPropertyType.WorkCompleted);
        EndDig(ore);
        return isDug;
    }

    public void BeginToDig(GoodsEntity item)
    {
        item.SetBooleanProperty(GoodsPropertyType.WorkCompleted, false);
        item.SetIntProperty(GoodsPropertyType.WorkTime, DigTime);
        item.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
    }

    /// <summary>0 when it can be dug, 1 when its table has no row, 2 when there is not enough energy.</summary>
    public int StartDigMine(GoodsEntity ore) =>
        GetMineRow(ore) is not { } row ? 1
        : _sceneModule.HaveEnoughPhysical(row.Physical) ? 0
        : 2;

    /// <summary>The mine holds what was dug. One that the tables have changed meanwhile gives nothing and costs nothing.</summary>
    public void DigMineComplete(GoodsEntity ore)
    {
        if (
            ore.GoodsType != GoodsTypeDef.Ore
            || GetMineRow(ore) is not { } row
            || row.MiningTimes != ore.GetIntProperty(GoodsPropertyType.FellingTimes)
        )
            return;
        _sceneModule.WorkerCompleted(ore.EntityId);
        if (!TakeEnergy(row.Physical))
            return;
        ore.SetGoodsDrop(DropUtils.GetDropRewardItems(RoundsLeft(ore) < 2 ? row.LastReward : row.Reward));
        _activityModule.CreateActivityElf(ActivityType.Hew, row.Activity, ore, 2000);
        EndDig(ore);
        GameEvents.Dispatch(EventIdDef.GoodsDigOnceCompleted, ore);
    }

    /// <summary>What was dug lies on the board.</summary>
    public void ReceiveOreReward(GoodsEntity ore)
    {
        if (HasDrops(ore) || GetMineRow(ore) is not { } row)
            return;
        int digs = RoundsLeft(ore) - 1;
        ore.SetIntProperty(GoodsPropertyType.RemainingFellingTimes, digs);
        GrantExp(ore, row.Exp, effectDelay: 0);
        if (digs >= 1)
            return;
        GameEvents.Dispatch(EventIdDef.GoodsDigAllCompleted, ore);
        if (ReplaceBy(ore, ore.GetIntProperty(GoodsPropertyType.FelledId)) is not { } rest)
            return;
        var (star, stage) = GetNextStage(ore);
        rest.UpdateBuildMineralProperty(star, stage, needWorkTime: true);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, rest.EntityId);
    }

    private static void EndDig(GoodsEntity ore)
    {
        ore.SetBooleanProperty(GoodsPropertyType.WorkCompleted, true);
        ore.SetIntProperty(GoodsPropertyType.WorkTime, 0);
        ore.SetLongProperty(GoodsPropertyType.StartWorkerTime, 0);
    }

    private static (int Star, int Stage) GetNextStage(GoodsEntity ore)
    {
        int star = ore.GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
            stage = ore.GetIntProperty(GoodsPropertyType.MineralResourcesStage);
        return stage >= GoodsUtils.GetMineralCurrentLevelMaxStage(ore.GoodsId, star)?.Starstage
            ? (Math.Min(GoodsUtils.GetMineralMaxLevel(ore.GoodsId), star + 1), 1)
            : (star, stage + 1);
    }

    private static ResourcesConf_Mine_Record? GetMineRow(GoodsEntity ore) =>
        GoodsUtils.GetMineralStarRecode(
            ore.GoodsId,
            ore.GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
            ore.GetIntProperty(GoodsPropertyType.MineralResourcesStage)
        );
}
