/*
 * Answers GoodsFellingOnceCompleted, which stands for a single round, and reports the goods id of
 * the tree if it is wanted. UTFinishResourceTree listens for the end of all rounds instead.
 */
namespace Hotfix.Game.Modules;

/// <summary>One round of felling ends.</summary>
[UniversalTriggerType(TriggerTypeDef.FellingResourceTree)]
public sealed class UTFellingResourceTree(UTAFellingResourceTree args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAFellingResourceTree, UTRFellingResourceTree>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsFellingOnceCompleted];

    protected override UTRFellingResourceTree? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var item) && IsWanted(GetTypedArgs().GoodsId, item.GoodsId) ? new(item.GoodsId) : null;
}
