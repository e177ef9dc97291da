/*
 * Matches a single entity on the board rather than a kind of goods, using the id in the event.
 */
namespace Hotfix.Game.Modules;

/// <summary>The arrival of an item is to be shown.</summary>
[UniversalTriggerType(TriggerTypeDef.PlayAddGoodsAnimation)]
public sealed class UTPlayAddGoodsAnimation(UTAPlayAddGoodsAnimation args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAPlayAddGoodsAnimation, UTRPlayAddGoodsAnimation>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.PlayAddGoodsAnimation];

    /// <summary>
    /// An EntityId of 0 accepts any entity. The id is passed on without looking the entity up.
    /// </summary>
    protected override UTRPlayAddGoodsAnimation? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out ulong entityId) && (GetTypedArgs().EntityId == 0 || GetTypedArgs().EntityId == entityId) ? new(entityId) : null;
}
