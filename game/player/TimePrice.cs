namespace Hotfix.Game.Modules;

/// <summary>The price of skipping a wait: diamonds, or gold while the currency converter festival runs.</summary>
public readonly record struct TimePrice(ResourceType Type, int Count)
{
    public string IconPath => PathDef.UICommonDir + ResourceDef.ResourceIcons[Type];

    public bool IsAffordable => Purse.Count(Type) >= Count;

    /// <summary>The last seconds of a wait are free.</summary>
    public static TimePrice Of(long seconds) => OfDiamonds(GoodsUtils.ExchangeTimeToDiamond(seconds));

    /// <summary>Converts any price in diamonds to the currency that applies now.</summary>
    public static TimePrice OfDiamonds(int diamonds) =>
        HotfixApp.GetModule<ActivityModule>().HasValidActivity(ActivityType.CurrencyConverter)
            ? new(ResourceType.Gold, diamonds * ActivityModule.DiamondToCoinNum)
            : new(ResourceType.Diamond, diamonds);

    /// <summary>Charges the price. Returns false, and charges nothing, when the player cannot afford it.</summary>
    public bool TryPay() => Purse.TryPay(Type, Count);
}
