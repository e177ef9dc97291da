/*
 * Turns a shop id, a buy count and an optional reward into the ShopBuy payload during the base
 * Serialize.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a purchase in an island's shop.</summary>
public sealed class PARShopPurchase : PlayerActionRecord
{
    public int ShopId { get; set; }
    public int BuyTimes { get; set; }
    public RewardInAction? Reward { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ShopPurchase;

    public override void Reset()
    {
        ShopId = 0;
        BuyTimes = 0;
        Reward = null;
    }

    /// <summary>
    /// Runs once for the log and again for each upload, so the fields must keep their values while
    /// the record is queued.
    /// </summary>
    protected override void OnSerialize(Clientproto.Action action) =>
        action.ShopBuy = new()
        {
            Id = ShopId,
            BuyTimes = BuyTimes,
            RewardInAction = Reward,
        };
}
