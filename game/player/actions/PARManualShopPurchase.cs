/*
 * Carries the kind of gift, the purchase count and the resource change into the ActionShopBuyGift
 * part of the action message.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a purchase in the tea shop.</summary>
public sealed class PARManualShopPurchase : PlayerActionRecord
{
    public EmActionGiftType ItemType { get; set; }
    public int BuyTimes { get; set; }
    public ResourceChangeInAction? ResourceChange { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ManualShopPurchase;

    public override void Reset()
    {
        BuyTimes = 0;
        // Drops the reference instead of emptying the object, which a serialized message may still
        // hold.
        ResourceChange = null;
    }

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ActionShopBuyGift = new()
        {
            Type = ItemType,
            BuyCount = BuyTimes,
            ResourceData = ResourceChange,
        };
}
