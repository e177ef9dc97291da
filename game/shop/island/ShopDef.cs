/*
 * Maps the diamond and coin cost types to material file names; tickets have no entry, so indexing
 * with one throws.
 */
namespace Hotfix.Common.Constant;

public static class ShopDef
{
    public static readonly IReadOnlyDictionary<ShopItemCostType, string> CostItemImagePath = new Dictionary<ShopItemCostType, string>
    {
        [ShopItemCostType.Diamond] = "NormalMaterial.mat",
        [ShopItemCostType.Coin] = "LockMaterial.mat",
    };
}
