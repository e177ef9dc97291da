using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A gift of the energy shop.</summary>
public sealed class PARManualShopPurchase : PlayerActionRecord
{
    public EmActionGiftType ItemType { get; set; }
    public int BuyTimes { get; set; }
    public ResourceChangeInAction? ResourceChange { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ManualShopPurchase;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ActionShopBuyGift = new()
        {
            Type = ItemType,
            BuyCount = BuyTimes,
            ResourceData = ResourceChange,
        };
}
