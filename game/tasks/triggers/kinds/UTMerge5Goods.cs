/*
 * Narrows the GoodsMerged event, which UTMergeGoods also uses, to merges of BestMergeCount source
 * items.
 */
namespace Hotfix.Game.Modules;

/// <summary>A merge of exactly five items makes new goods.</summary>
[UniversalTriggerType(TriggerTypeDef.Merge5Goods)]
public sealed class UTMerge5Goods(UTAMerge5Goods args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAMerge5Goods, UTRMerge5Goods>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsMerged];

    /// <summary>
    /// The count must be equal, so a larger merge gives null. The list pattern also rejects a merge
    /// without new goods, which keeps first valid.
    /// </summary>
    protected override UTRMerge5Goods? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsMergedEventContext>(out var merge)
        && merge.FromEntities.Count == MergeDef.BestMergeCount
        && MergeOutcome.GetNewGoods(merge) is [var first, ..] goods
        && IsWanted(GetTypedArgs().GoodsId, first)
            ? new(first, goods.Count)
            : null;
}
