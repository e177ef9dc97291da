using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>What it costs to wait no longer: diamonds, or gold while a festival takes gold for them.</summary>
public readonly record struct TimePrice(ResourceType Type, int Count)
{
    public string IconPath => PathDef.UICommonDir + ResourceDef.ResourceIcons[Type];

    /// <summary>The last moments cost nothing.</summary>
    public static TimePrice Of(long seconds)
    {
        int diamonds = GoodsUtils.ExchangeTimeToDiamond(seconds);
        return HotfixApp.GetModule<ActivityModule>().HasValidActivity(ActivityType.CurrencyConverter)
            ? new(ResourceType.Gold, diamonds * ActivityModule.DiamondToCoinNum)
            : new(ResourceType.Diamond, diamonds);
    }

    /// <summary>True when it is paid. Who has too little sees where there is more.</summary>
    public async Task<bool> Pay(CancellationToken token)
    {
        if (Count < 1 || HotfixApp.GetModule<PlayerModule>().SubtractionPlayerResources(Type, Count))
            return true;
        if (Type == ResourceType.Gold)
            await View.CreateTopView<ShopPanel>(token);
        else
            await RechargeShopPanel.Offer(token);
        return false;
    }
}
