/*
 * Answers GoodsBoxOpened by matching the goods id of the box against the GoodsId argument; a box
 * that is not wanted gives null.
 */
namespace Hotfix.Game.Modules;

/// <summary>A box is opened.</summary>
[UniversalTriggerType(TriggerTypeDef.OpenBox)]
public sealed class UTOpenBox(UTAOpenBox args, UniversalTriggerHandler handler) : UniversalTrigger<UTAOpenBox, UTROpenBox>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.GoodsBoxOpened];

    protected override UTROpenBox? OnHandleEvent(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var item) && IsWanted(GetTypedArgs().GoodsId, item.GoodsId) ? new(item.GoodsId) : null;
}
