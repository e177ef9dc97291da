using System.Numerics;
using Clientproto;

namespace Hotfix.Game.Modules;

public sealed partial class ShopModule
{
    /// <summary>Milliseconds in which coins fly to their counter.</summary>
    private const int CoinDelay = 1000;

    private readonly VisitBubble _bubble = new();

    /// <summary>Coins for one diamond, when coins are missing.</summary>
    public int DtoCNum => FunctionUtils.GetIntValue(FunctionIdDef.DiamondExchangeCoin);

    public static ResourceType GetResourceTypeByShopCostType(ShopItemCostType costType) =>
        costType switch
        {
            ShopItemCostType.Diamond => ResourceType.Diamond,
            ShopItemCostType.Coin => ResourceType.Gold,
            ShopItemCostType.TicketLow => ResourceType.TicketLow,
            ShopItemCostType.TicketMiddle => ResourceType.TicketMiddle,
            ShopItemCostType.TicketHigh => ResourceType.TicketHigh,
            _ => ResourceType.None,
        };

    /// <summary>Whether the player can afford the price. False for anything but diamonds, gold and tickets.</summary>
    public bool CouldBuy(ResourceType resourceType, int costNum) =>
        resourceType is ResourceType.Diamond or ResourceType.Gold or (>= ResourceType.TicketLow and <= ResourceType.TicketHigh)
        && Purse.Count(resourceType) >= costNum;

    /// <summary>The diamonds that buy the coins which are missing for this price.</summary>
    public int TransDiamondToCoin(int costNum) => (Math.Max(0, costNum - Purse.Count(ResourceType.Gold)) + DtoCNum - 1) / DtoCNum;

    /// <summary>
    /// Pays a coin price, buying the missing coins with diamonds; surplus coins are kept. False, with nothing paid, when
    /// the player lacks the diamonds or they do not buy enough.
    /// </summary>
    /// <param name="delay">Milliseconds until the counter shows surplus coins.</param>
    public bool TryPayByExchange(int price, int diamonds, int delay)
    {
        if (diamonds < TransDiamondToCoin(price) || !Purse.TryPay(ResourceType.Diamond, diamonds))
            return false;
        int surplus = diamonds * DtoCNum - price;
        if (surplus > 0)
            Purse.Add(ResourceType.Gold, surplus, delay);
        return Purse.TryPay(ResourceType.Gold, -surplus);
    }

    /// <summary>Buys an offer of the current island. Returns false, and changes nothing, when it is locked, sold out or unaffordable.</summary>
    /// <param name="bubblePos">Where, in the world, the bubble of this visit appears.</param>
    /// <param name="waitEvent">The event at which the bubble shows the new goods.</param>
    public bool Purchase(int shopId, Vector3 bubblePos, EventIdDef waitEvent, bool isExchange)
    {
        var offer = MainShopItemDic[CurrentSceneId][shopId];
        var reward = new RewardInAction { Resource = new() };
        if (offer.StateType != ShopItemStateType.Normal || !TryPay(offer, isExchange, reward.Resource))
            return false;
        offer.BuyTimes++;
        if (offer.CommodityType == ShopItemType.Coin)
        {
            Purse.Add(ResourceType.Gold, offer.GetNumOnce, CoinDelay);
            reward.Resource.AddResources[(int)ResourceType.Gold] = offer.GetNumOnce;
        }
        else
        {
            _bubble.Add(CreatBubbleContent(offer), bubblePos, waitEvent);
            reward.Bubble = new() { Index = _bubble.Id, Ids = { _bubble.GoodsIds } };
        }
        GetModule<PlayerActionReportModule>()
            .AddActionRecord(
                new PARShopPurchase
                {
                    ShopId = shopId,
                    BuyTimes = offer.BuyTimes,
                    Reward = reward,
                }
            );
        GetModule<EventLogModule>().LogShopping(shopId, offer.ShopPageType.ToString(), offer.CostType.ToString(), offer.CostNum);
        GameEvents.Dispatch(EventIdDef.ShopInfoChange);
        GameEvents.Dispatch(EventIdDef.ShopItemPurchaseSucceed, shopId);
        return true;
    }

    /// <summary>The goods of this visit go to the board.</summary>
    public void BubbleToScene() => _bubble.Release();

    /// <summary>The next goods get a new bubble.</summary>
    public void ResetPurchase() => _bubble.Id = 0;

    private static IEnumerable<int> CreatBubbleContent(ShopItemObj offer) => Enumerable.Repeat(offer.RewardItem, offer.GetNumOnce);

    /// <summary>Pays for an offer and notes the price; for an exchange, the diamonds and the coins that they bought.</summary>
    private bool TryPay(ShopItemObj offer, bool isExchange, ResourceChangeInAction change)
    {
        var (type, price) = isExchange
            ? (ResourceType.Diamond, TransDiamondToCoin(offer.CostNum))
            : (GetResourceTypeByShopCostType(offer.CostType), offer.CostNum);
        if (isExchange ? !TryPayByExchange(offer.CostNum, price, CoinDelay) : !Purse.TryPay(type, price))
            return false;
        change.SubResources[(int)type] = price;
        if (isExchange)
            change.AddResources[(int)ResourceType.Gold] = price * DtoCNum;
        return true;
    }
}
