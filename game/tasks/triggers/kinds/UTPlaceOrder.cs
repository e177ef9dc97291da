/*
 * Reports the order id from PlaceOrderSuccess without a filter. UTCompleteAnyOrders reads the same
 * kind of payload, but when the dish is collected.
 */
namespace Hotfix.Game.Modules;

/// <summary>An islander places an order.</summary>
[UniversalTriggerType(TriggerTypeDef.PlaceOrder)]
public sealed class UTPlaceOrder(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRPlaceOrder>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.PlaceOrderSuccess];

    protected override UTRPlaceOrder? OnHandleEvent(IEvent e) => e.TryGetContext<OrderDetails>(out var order) ? new(order.Id) : null;
}
