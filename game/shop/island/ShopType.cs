namespace Hotfix.Common.Constant;

/// <summary>A page of the shop.</summary>
public enum ShopType
{
    Coin = 1,
}
