using Hotfix.Common.Constant;

namespace ContentBuild.Checks;

/// <summary>Checks that each goods names a view class that can handle its kind.</summary>
internal sealed class GoodsViews : ICheck
{
    private const string Plain = "";
    private const string Collected = "CollectionAbleGoods";
    private const string Box = "TreasureBoxGoods";
    private const string OpensItself = "AutoTreasureBoxGoods";

    private static readonly Dictionary<GoodsTypeDef, string[]> _classes = new()
    {
        [GoodsTypeDef.CharacterComposite] = [Plain],
        [GoodsTypeDef.Build] = [Plain, "SuperlativeBuildingGoods"],
        [GoodsTypeDef.Castle] = ["CastleGoods"],
        [GoodsTypeDef.FruitTrees] = ["CropsGoods"],
        [GoodsTypeDef.Material] = [Collected, Plain],
        [GoodsTypeDef.ResourcesTree] = ["ResourceTreeGoods", "ActivityResourceTreeGoods"],
        [GoodsTypeDef.Potted] = [Plain],
        [GoodsTypeDef.TreasureBox] = [Box, OpensItself],
        [GoodsTypeDef.MagicWand] = [Collected],
        [GoodsTypeDef.GoldCoin] = [Collected, "AdTreasureBoxGoods"],
        [GoodsTypeDef.Diamond] = [Collected],
        [GoodsTypeDef.UniversalCrystal] = [Plain],
        [GoodsTypeDef.Craftsman] = ["CraftsmenGoods"],
        [GoodsTypeDef.Ore] = ["MineralResourcesGoods"],
        [GoodsTypeDef.CookBook] = ["FoodGoods"],
        [GoodsTypeDef.SeedsPackage] = [Box],
        [GoodsTypeDef.GrayBuilding] = ["BuildableGoods", "CastleBuildingGoods", "ActivityBuildableGoods"],
        [GoodsTypeDef.MineralResBuilding] = ["MineralResourcesBuildableGoods"],
        [GoodsTypeDef.Foundation] = ["CastleFoundationGoods"],
        [GoodsTypeDef.Character] = ["HeroGoods"],
        [GoodsTypeDef.ExpBook] = [Collected],
        [GoodsTypeDef.Exhibition] = ["ExhibitionGoods"],
        [GoodsTypeDef.ExhibitionActiveGoods] = ["ArtGoods"],
        [GoodsTypeDef.MaintainItem] = [Collected],
        [GoodsTypeDef.UnlimitedPower] = ["UnlimitedEnergyGoods"],
        [GoodsTypeDef.UniversalCrystalParts] = [Plain],
        [GoodsTypeDef.Power] = [Collected],
        [GoodsTypeDef.Advertise] = ["AdGoods"],
        [GoodsTypeDef.CastleExp] = ["CastleExpGoods"],
    };

    public void Run(GameData game, Report report)
    {
        foreach (var goods in game.Goods.Values)
        {
            string[]? classes = _classes.GetValueOrDefault(goods.Kind());
            report.Require(classes != null, goods, nameof(goods.GoodType), "there is no such kind of goods");
            report.Require(
                classes == null || classes.Contains(goods.Class),
                goods,
                nameof(goods.Class),
                $"{goods.Kind()} items have the view class {string.Join(" or ", classes ?? [])}"
            );
        }
    }
}
