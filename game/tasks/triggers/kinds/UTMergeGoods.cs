/*
 * Reports the first of the new goods that MergeOutcome finds in a GoodsMerged event, and how many
 * there are.
 */
namespace Hotfix.Game.Modules;

/// <summary>A merge makes new goods.</summary>
[UniversalTriggerType(TriggerTypeDef.MergeGoods)]
public sealed class UTMergeGoods(UTAMergeGoods args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAMergeGoods, UTRMergeGoods>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsMerged];

    /// <summary>
    /// Only the first is filtered: new goods [7, 7] give 7 with a count of 2.
    /// </summary>
    protected override UTRMergeGoods? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsMergedEventContext>(out var merge)
        && MergeOutcome.GetNewGoods(merge) is [var first, ..] goods
        && IsWanted(GetTypedArgs().GoodsId, first)
            ? new(first, goods.Count)
            : null;
}
