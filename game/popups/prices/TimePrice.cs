using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>The price of skipping a wait: diamonds, or gold while the currency converter festival runs.</summary>
public readonly record struct TimePrice(ResourceType Type, int Count)
{
    public string IconPath => PathDef.UICommonDir + ResourceDef.ResourceIcons[Type];

    /// <summary>The last seconds of a wait are free.</summary>
    public static TimePrice Of(long seconds) => OfDiamonds(GoodsUtils.ExchangeTimeToDiamond(seconds));

    /// <summary>Converts any price in diamonds to the currency that applies now.</summary>
    public static TimePrice OfDiamonds(int diamonds) =>
        HotfixApp.GetModule<ActivityModule>().HasValidActivity(ActivityType.CurrencyConverter)
            ? new(ResourceType.Gold, diamonds * ActivityModule.DiamondToCoinNum)
            : new(ResourceType.Diamond, diamonds);

    /// <summary>Charges the price. Returns false, and charges nothing, when the player cannot afford it.</summary>
    public bool TryPay() => Count < 1 || HotfixApp.GetModule<PlayerModule>().SubtractionPlayerResources(Type, Count);

    /// <summary>Charges the price, or opens the shop and returns false when the player cannot afford it.</summary>
    public async Task<bool> Pay(CancellationToken token)
    {
        if (TryPay())
            return true;
        await OfferMore(token);
        return false;
    }

    /// <summary>Like <see cref="Pay"/>, but only checks, for a price that a module charges. True is returned synchronously.</summary>
    public async Task<bool> CheckPurse(CancellationToken token)
    {
        var player = HotfixApp.GetModule<PlayerModule>();
        if ((Type == ResourceType.Gold ? player.Gold : player.Diamond) >= Count)
            return true;
        await OfferMore(token);
        return false;
    }

    /// <summary>Opens the shop that sells this currency.</summary>
    public Task OfferMore(CancellationToken token) =>
        Type == ResourceType.Gold ? View.CreateTopView<ShopPanel>(token) : RechargeShopPanel.Offer(token);
}
