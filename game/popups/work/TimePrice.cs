using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>What it costs to wait no longer: diamonds, or gold while a festival takes gold for them.</summary>
public readonly record struct TimePrice(ResourceType Type, int Count)
{
    public string IconPath => PathDef.UICommonDir + ResourceDef.ResourceIcons[Type];

    /// <summary>The last moments cost nothing.</summary>
    public static TimePrice Of(long seconds) => OfDiamonds(GoodsUtils.ExchangeTimeToDiamond(seconds));

    /// <summary>The same choice of currency for any price in diamonds.</summary>
    public static TimePrice OfDiamonds(int diamonds) =>
        HotfixApp.GetModule<ActivityModule>().HasValidActivity(ActivityType.CurrencyConverter)
            ? new(ResourceType.Gold, diamonds * ActivityModule.DiamondToCoinNum)
            : new(ResourceType.Diamond, diamonds);

    /// <summary>False, and nothing is taken, when the player has too little.</summary>
    public bool TryPay() => Count < 1 || HotfixApp.GetModule<PlayerModule>().SubtractionPlayerResources(Type, Count);

    /// <summary>True when it is paid. Who has too little sees where there is more.</summary>
    public async Task<bool> Pay(CancellationToken token)
    {
        if (TryPay())
            return true;
        await OfferMore(token);
        return false;
    }

    /// <summary>The same for a price that the rules take: nothing is paid here. True comes at once.</summary>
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
