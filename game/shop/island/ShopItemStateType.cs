namespace Hotfix.Common.Constant;

public enum ShopItemStateType
{
    /// <summary>Its area is still under the fog.</summary>
    AreaLocked,

    /// <summary>Sold out until the shop is restocked.</summary>
    NumLocked,
    Normal,
}
