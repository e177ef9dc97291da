/*
 * Checks that the view class of an item in the goods table suits its kind. Run takes the allowed
 * classes for the kind from a fixed table and reports an unknown kind or a class that is not
 * listed.
 */
namespace ContentBuild.Checks;

/// <summary>The view class of an item answers taps and drags, and each knows only some kinds of goods.</summary>
internal sealed class GoodsViews : ICheck
{
    private const string Plain = "";
    private const string Collected = "CollectionAbleGoods";
    private const string Box = "TreasureBoxGoods";
    private const string OpensItself = "AutoTreasureBoxGoods";

    /// <summary>
    /// A new kind needs an entry here as well as in GoodsKind, or its items are reported as having
    /// no such kind.
    /// </summary>
    private static readonly Dictionary<GoodsKind, string[]> _classes = new()
    {
        [GoodsKind.Keepsake] = [Plain],
        [GoodsKind.Building] = [Plain, "SuperlativeBuildingGoods"],
        [GoodsKind.Castle] = ["CastleGoods"],
        [GoodsKind.Crop] = ["CropsGoods"],
        [GoodsKind.Material] = [Collected],
        [GoodsKind.Tree] = ["ResourceTreeGoods", "ActivityResourceTreeGoods"],
        [GoodsKind.Potted] = [Plain],
        [GoodsKind.Box] = [Box, OpensItself],
        [GoodsKind.Wand] = [Collected],
        [GoodsKind.Gold] = [Collected],
        [GoodsKind.Diamond] = [Collected],
        [GoodsKind.WildCard] = [Plain],
        [GoodsKind.Craftsman] = ["CraftsmenGoods"],
        [GoodsKind.Mine] = ["MineralResourcesGoods"],
        [GoodsKind.Dish] = ["FoodGoods"],
        [GoodsKind.SeedBag] = [Box],
        [GoodsKind.Site] = ["BuildableGoods", "CastleBuildingGoods", "ActivityBuildableGoods"],
        [GoodsKind.RestingMine] = ["MineralResourcesBuildableGoods"],
        [GoodsKind.Foundation] = ["CastleFoundationGoods"],
        [GoodsKind.Islander] = ["HeroGoods"],
        [GoodsKind.Almanac] = [Collected],
        [GoodsKind.Hall] = ["ExhibitionGoods"],
        [GoodsKind.Treasure] = ["ArtGoods"],
        [GoodsKind.PolishingKit] = [Collected],
        [GoodsKind.EndlessEnergy] = ["UnlimitedEnergyGoods"],
        [GoodsKind.WildCardPart] = [Plain],
        [GoodsKind.Energy] = [Collected],
        [GoodsKind.VideoItem] = ["AdGoods"],
        [GoodsKind.CastleFood] = ["CastleExpGoods"],
    };

    public void Run(GameData game, Report report)
    {
        foreach (var goods in game.Goods.Values)
        {
            // Null for a kind without an entry, such as GoodType 22.
            var classes = _classes.GetValueOrDefault(goods.Kind());
            report.Require(classes != null, goods, nameof(goods.GoodType), "there is no such kind of goods");
            // An unknown kind passes here, so it is reported once, not twice; the empty fallback
            // keeps null from string.Join. A Box item with the class CastleGoods fails, and the
            // message names TreasureBoxGoods or AutoTreasureBoxGoods.
            report.Require(classes == null || classes.Contains(goods.Class),
                goods, nameof(goods.Class), $"{goods.Kind()} items have the view class {string.Join(" or ", classes ?? [])}");
        }
    }
}
