using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// Mines are dug for energy. An exhausted mine turns into a building site, which becomes a mine of the next stage or star.
/// </summary>
public sealed partial class GoodsModule
{
    /// <summary>Seconds that a dig is shown.</summary>
    private const int DigTime = 3;

    /// <summary>Runs all steps of one dig. Returns false when the dig is refused; the mine is idle afterwards in both cases.</summary>
    public bool DigMine(GoodsEntity ore)
    {
        if (IsGone(ore) || ore.HasDrops() || StartDigMine(ore) != 0)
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

    /// <summary>
    /// Takes the energy and rolls the drop. Does nothing when the mine's saved number of digs no longer matches the table.
    /// </summary>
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
        MineAddActivity(ore);
        EndDig(ore);
        GameEvents.Dispatch(EventIdDef.GoodsDigOnceCompleted, ore);
    }

    /// <summary>Counts a dig once its drop lies on the board. After the last dig the mine is replaced with its site.</summary>
    public void ReceiveOreReward(GoodsEntity ore)
    {
        if (IsGone(ore) || ore.HasDrops() || GetMineRow(ore) is not { } row)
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

    private void MineAddActivity(GoodsEntity ore) =>
        _activityModule.CreateActivityElf(ActivityType.Hew, GetMineRow(ore)?.Activity ?? 0, ore, 2000);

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
