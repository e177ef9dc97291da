namespace Hotfix.Common.Constant;

/// <summary>The kind of a festival: which play earns its points, or which rule it changes.</summary>
public enum ActivityType
{
    Compound = 1,
    Hew = 2,
    Build = 3,
    SpecialIsland = 4,
    Order = 5,
    Shop = 6,
    Craftsman = 7,
    CurrencyConverter = 8,
    Crop = 9,
    Merge = 10,
    TreasureHunt = 11,
    ActivityIsland = 12,
    GrowFund = 13,
    ActGift = 20,
}
