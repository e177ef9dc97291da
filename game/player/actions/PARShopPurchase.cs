using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Something bought in the shop of an island.</summary>
public sealed class PARShopPurchase : PlayerActionRecord
{
    public int ShopId { get; set; }
    public int BuyTimes { get; set; }
    public RewardInAction? Reward { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ShopPurchase;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ShopBuy = new()
        {
            Id = ShopId,
            BuyTimes = BuyTimes,
            RewardInAction = Reward,
        };
}
