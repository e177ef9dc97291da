/*
 * Answers GoodsFellingAllCompleted and reports the goods id of the tree if it is wanted. It counts
 * no rounds itself; the choice of event alone sets it apart from UTFellingResourceTree.
 */
namespace Hotfix.Game.Modules;

/// <summary>The last round of felling a tree ends.</summary>
[UniversalTriggerType(TriggerTypeDef.FinishResourceTree)]
public sealed class UTFinishResourceTree(UTAFinishResourceTree args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAFinishResourceTree, UTRFinishResourceTree>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsFellingAllCompleted];

    protected override UTRFinishResourceTree? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var item) && IsWanted(GetTypedArgs().GoodsId, item.GoodsId) ? new(item.GoodsId) : null;
}
