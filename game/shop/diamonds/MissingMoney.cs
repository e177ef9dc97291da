using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Shop;

/// <summary>What a window does when the player cannot afford to skip a wait: it opens the shop that sells the missing currency.</summary>
public static class MissingMoney
{
    /// <summary>Charges the price, or opens the shop and returns false.</summary>
    public static async Task<bool> PayOrOfferMore(this TimePrice price, CancellationToken token)
    {
        if (price.TryPay())
            return true;
        await price.OfferMore(token);
        return false;
    }

    public static Task OfferMore(this TimePrice price, CancellationToken token) =>
        price.Type == ResourceType.Gold ? View.CreateTopView<ShopPanel>(token) : RechargeShopPanel.Offer(token);
}
