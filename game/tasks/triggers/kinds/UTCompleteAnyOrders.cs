/*
 * Answers RecvOrder with the id of the order in the event; there is no filter, so the plain
 * UniversalTriggerArgs suffice and null means only a missing order.
 */
namespace Hotfix.Game.Modules;

/// <summary>The dish of any order is collected.</summary>
[UniversalTriggerType(TriggerTypeDef.CompleteAnyOrders)]
public sealed class UTCompleteAnyOrders(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRCompleteAnyOrders>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.RecvOrder];

    protected override UTRCompleteAnyOrders? OnHandleEvent(IEvent e) => e.TryGetContext<OrderDetails>(out var order) ? new(order.Id) : null;
}
