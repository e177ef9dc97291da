using Clientproto;

namespace LocalServer;

internal static class Payments
{
    /// <summary>The test store takes no money, so its payments need no check. Real stores need a real backend.</summary>
    private const string TestStore = "pelmor";

    public static S2C_PayBuy Order(Player player, C2S_PayBuy request, GameRules rules)
    {
        var offer = rules.FindOffer(request.ShopType, request.GoodsId);
        if (offer is null || request.Pt != TestStore)
            throw new RefusedException(ReturnCode.OrderUnknown);
        var order = new PayedGift
        {
            ShopType = request.ShopType,
            GiftId = request.GoodsId,
            OrderId = $"{player.Uid}_{Guid.NewGuid():N}",
        };
        player.OpenOrders.Add(order);
        return new S2C_PayBuy { OrderId = order.OrderId, Pay = offer.Price };
    }

    /// <summary>A client that was cut off reports an order again; the second report changes nothing.</summary>
    public static S2C_PayPayed Confirm(Player player, C2S_PayPayed report, GameRules rules)
    {
        string orderId = report.OrderData.Split('|')[0];
        var order = Find(player.State.PayedGifts);
        if (order is null)
        {
            order = Find(player.OpenOrders) ?? throw new RefusedException(ReturnCode.OrderUnknown);
            player.OpenOrders.Remove(order);
            player.State.PayedGifts.Add(order);
            player.TotalPay += rules.FindOffer(order.ShopType, order.GiftId)?.Price ?? 0;
        }
        return new S2C_PayPayed
        {
            ShopType = order.ShopType,
            GoodsId = order.GiftId,
            IsTest = true,
        };

        PayedGift? Find(IEnumerable<PayedGift> orders) => orders.FirstOrDefault(known => known.OrderId == orderId);
    }

    /// <summary>Keeps paid and shipped orders that an upload lacks, since it may have been sent before they were paid.</summary>
    public static void KeepPaid(IEnumerable<PayedGift> known, ICollection<PayedGift> uploaded)
    {
        foreach (var order in known)
        {
            if (uploaded.FirstOrDefault(other => other.OrderId == order.OrderId) is { } same)
                same.Shipped |= order.Shipped;
            else
                uploaded.Add(order);
        }
    }
}
