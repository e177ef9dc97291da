namespace Hotfix.Common.Constant;

/// <summary>How an action record names an offer of the tea shop; the numbers are the protocol's.</summary>
public enum ManualShopItemSeverPurchaseType
{
    Free = 1,

    /// <summary>The pack at the price of its row.</summary>
    Conf = 2,

    /// <summary>Energy for all the gold.</summary>
    Custom = 3,
}
