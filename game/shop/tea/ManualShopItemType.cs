namespace Hotfix.Common.Constant;

/// <summary>The offers of the tea shop.</summary>
public enum ManualShopItemType
{
    Scratcher = 1,

    /// <summary>Energy for all the gold that the player has.</summary>
    SecondGift = 2,

    /// <summary>A pack for gold, dearer with each purchase of the day.</summary>
    Gift = 3,
    Advertise = 4,

    /// <summary>Never offered.</summary>
    Waiting = 5,
    FreeGift = 6,
}
