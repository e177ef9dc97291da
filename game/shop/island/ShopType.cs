namespace Hotfix.Common.Constant;

/// <summary>A page of the shop. Its tab has the index one below.</summary>
public enum ShopType
{
    Coin = 1,
    Material = 2,
    BuildingMaterial = 3,
    SpecialCommodity = 4,
    Item = 5,
}
