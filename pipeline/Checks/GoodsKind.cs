/*
 * Gives names to the numbers in the goods table and reads its cells for the checks.
 */
using XlsxConvert.Auto.GoodsConf;

namespace ContentBuild.Checks;

/// <summary>What an item is; the values of the column GoodType.</summary>
internal enum GoodsKind
{
    /// <summary>
    /// The numbers must equal those in the table; 22 and 23 have no name.
    /// </summary>
    Keepsake = 1,
    Building = 2,
    Castle = 3,
    Crop = 4,
    Material = 5,
    Tree = 6,
    Potted = 7,
    Box = 8,
    Wand = 9,
    Gold = 10,
    Diamond = 11,
    WildCard = 12,
    Craftsman = 13,
    Mine = 14,
    Dish = 15,
    SeedBag = 16,
    Site = 17,
    RestingMine = 18,
    Foundation = 19,
    Islander = 20,
    Almanac = 21,
    Hall = 24,
    Treasure = 25,
    PolishingKit = 26,
    EndlessEnergy = 27,
    WildCardPart = 28,
    Energy = 29,
    VideoItem = 30,
    CastleFood = 31,
}

internal static class GoodsKinds
{
    /// <summary>
    /// The cast accepts any number, so an unknown GoodType gives a value without a name. GoodsViews
    /// reports those.
    /// </summary>
    public static GoodsKind Kind(this GoodsConf_Goods_Record goods) => (GoodsKind)goods.GoodType;

    /// <summary>A merge gives the next goods; only 1 says so.</summary>
    public static bool Merges(this GoodsConf_Goods_Record goods) => goods.Compoes == 1;

    /// <summary>
    /// Scene lists island ids separated by underscores.
    /// </summary>
    public static bool BelongsTo(this GoodsConf_Goods_Record goods, int island) => CellText.Ids(goods.Scene, '_').Contains(island);
}
