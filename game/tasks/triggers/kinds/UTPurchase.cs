/*
 * Copies the ids of the paid order from the Purchase event into the result.
 */
namespace Hotfix.Game.Modules;

/// <summary>An order is paid for in the store.</summary>
[UniversalTriggerType(TriggerTypeDef.Purchase)]
public sealed class UTPurchase(UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : UniversalTrigger<UniversalTriggerArgs, UTRPurchase>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.Purchase];

    /// <summary>
    /// Nothing is filtered or checked here, so this relies on the event being raised only for paid
    /// orders.
    /// </summary>
    protected override UTRPurchase? OnHandleEvent(IEvent e) =>
        e.TryGetContext<PayModule.OrderContext>(out var order)
            ? new(order.PayId, order.GiftId, order.OrderId, order.TransactionID, order.ProductId)
            : null;
}
