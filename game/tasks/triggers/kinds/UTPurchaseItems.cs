/*
 * Reports the gift id from ShopItemPurchaseSucceed if it is wanted. Payments in the store come
 * through another event, which UTPurchase handles.
 */
namespace Hotfix.Game.Modules;

/// <summary>An offer of an island's shop is bought.</summary>
[UniversalTriggerType(TriggerTypeDef.PurchaseItems)]
public sealed class UTPurchaseItems(UTAPurchaseItems args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAPurchaseItems, UTRPurchaseItems>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.ShopItemPurchaseSucceed];

    protected override UTRPurchaseItems? OnHandleEvent(IEvent e) =>
        e.TryGetContext(out int giftId) && IsWanted(GetTypedArgs().GiftId, giftId) ? new(giftId) : null;
}
