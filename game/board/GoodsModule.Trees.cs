using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// Trees and rocks are felled in rounds. Each round costs energy and time and yields drops; after the last one the tree is replaced.
/// </summary>
public sealed partial class GoodsModule
{
    /// <summary>Starts a round. The caller has reserved the worker.</summary>
    public void FellingResourcesTree(GoodsEntity tree)
    {
        if (RoundsLeft(tree) < 1)
        {
            Logger.Warning(LogTagDef.View, "The Tree do not felling");
            return;
        }
        if (GetTreeRow(tree) is not { } row || !TakeEnergy(row.Consume))
            return;
        // A bonus never takes a round below the minimum, but a shorter table time stays as it is.
        tree.SetIntProperty(
            GoodsPropertyType.WorkTime,
            Math.Max(Quicken(row.Time, NpcAttributeType.Felling), Math.Min(row.Time, ItemWait.Shortest))
        );
        tree.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
        tree.SetBooleanProperty(GoodsPropertyType.WorkCompleted, false);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, tree.EntityId);
        GameEvents.Dispatch(EventIdDef.WorkerResourcesRefresh);
    }

    /// <summary>Ends a round and rolls its drops. If the last round rolls none, the tree offers its stump instead.</summary>
    public void FellingResourcesComplete(GoodsEntity tree)
    {
        if (IsGone(tree) || RoundsLeft(tree) < 1 || tree.HasDrops() || tree.GetBooleanProperty(GoodsPropertyType.IsTipsNextGoods))
            return;
        _sceneModule.WorkerCompleted(tree.EntityId);
        tree.SetGoodsDrop(DropUtils.GetDropRewardItems(ConfigUtils.GetCurrentFellingDropIds(tree.GoodsId, GetStage(tree))));
        ResourcesTreeFellingAddActivity(tree);
        tree.SetBooleanProperty(GoodsPropertyType.WorkCompleted, true);
        if (!tree.HasDrops() && RoundsLeft(tree) > 1)
        {
            FellingResourcesRewardClaimed(tree); // an empty roll counts as collected
        }
        else if (!tree.HasDrops())
        {
            tree.SetBooleanProperty(GoodsPropertyType.IsTipsNextGoods, true);
            tree.SetBooleanProperty(GoodsPropertyType.AutoDropped, true); // saved, so that the next start does not count the round again
        }
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, tree.EntityId);
        GameEvents.Dispatch(EventIdDef.GoodsFellingOnceCompleted, tree);
    }

    /// <summary>
    /// Counts a round once its drops lie on the board. A tree without a stump may still hold the last drop, which then replaces it.
    /// </summary>
    public void FellingResourcesRewardClaimed(GoodsEntity tree)
    {
        int rounds = RoundsLeft(tree),
            pieces = tree.DropItems?.GetDropCount() ?? 0;
        if (!HasWorkedRound(tree) || rounds < 1 || pieces != 0 && !(pieces == 1 && LeavesLastDrop(tree)))
            return;
        ResourcesTreeFellingAddExp(tree);
        tree.SetIntProperty(GoodsPropertyType.RemainingFellingTimes, rounds - 1);
        if (rounds == 1)
        {
            GameEvents.Dispatch(EventIdDef.GoodsFellingAllCompleted, tree);
            RemoveTree(tree, pieces == 1 ? tree.DropItems!.GetFirstDropItem()!.GoodsId : tree.GetIntProperty(GoodsPropertyType.FelledId));
            return;
        }
        tree.SetLongProperty(GoodsPropertyType.StartWorkerTime, 0);
        tree.SetIntProperty(GoodsPropertyType.WorkTime, GetTreeRow(tree)?.Time ?? 0);
    }

    /// <summary>Replaces a tree whose last round rolled no drops with its stump.</summary>
    public void DestroyCurrentEntityAndCreateNextGoods(GoodsEntity tree)
    {
        if (!HasWorkedRound(tree))
            return;
        GameEvents.Dispatch(EventIdDef.GoodsFellingAllCompleted, tree);
        ResourcesTreeFellingAddExp(tree);
        RemoveTree(tree, tree.GetIntProperty(GoodsPropertyType.FelledId));
    }

    private bool HasWorkedRound(GoodsEntity tree) =>
        !IsGone(tree)
        && tree.GetLongProperty(GoodsPropertyType.StartWorkerTime) > 0
        && tree.GetBooleanProperty(GoodsPropertyType.WorkCompleted);

    private void RemoveTree(GoodsEntity tree, int nextId)
    {
        ActivateGoodsByFelling(tree.Location);
        ReplaceBy(tree, nextId);
    }

    private void ResourcesTreeFellingAddActivity(GoodsEntity tree) =>
        _activityModule.CreateActivityElf(ActivityType.Hew, GetTreeRow(tree)?.Activity ?? 0, tree, 0);

    private void ResourcesTreeFellingAddExp(GoodsEntity tree)
    {
        if (GetTreeRow(tree) is { } row)
            GrantExp(tree, row.Exp, effectDelay: 300);
    }

    /// <summary>The number of the current round, from 1.</summary>
    private static int GetStage(GoodsEntity tree)
    {
        int total = tree.GetIntProperty(GoodsPropertyType.FellingTimes);
        return Math.Min(total, total - RoundsLeft(tree) + 1);
    }

    private static ResourcesConf_ResourceTree_Record? GetTreeRow(GoodsEntity tree) =>
        ConfigUtils.GetResourceTreeRecord(tree.GoodsId, GetStage(tree));
}
