using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.Unlimited;

namespace ContentBuild.Checks;

/// <summary>Checks the columns, and the rows in other tables, that each kind of goods needs.</summary>
internal sealed class GoodsNeeds : ICheck
{
    public const int LargestSize = 2;

    private const int PolishingKit = 2100005;

    public void Run(GameData game, Report report)
    {
        var almanacs = game.Rows<ResourcesConf_ExpBook_Record>().Select(row => row.ExpId).ToHashSet();
        var endless = GameData.ByKey(game.Rows<Unlimited_Unlimited_Record>(), row => row.Id);
        foreach (var goods in game.Goods.Values)
        {
            report.Require(goods.Size is > 0 and <= LargestSize, goods, nameof(goods.Size), "items are 1 or 2 cells wide");
            report.Require(goods.PrefabType is >= 0 and <= 2, goods, nameof(goods.PrefabType), "it is 0 to 2");
            report.Require(goods.Scene != "", goods, nameof(goods.Scene), "without an island every drop of it is lost");
            report.Require(goods.Resource != "", goods, nameof(goods.Resource), "every item needs a picture");
            switch (goods.Kind())
            {
                case GoodsTypeDef.FruitTrees:
                    report.Require(goods.HarvestTime > 0, goods, nameof(goods.HarvestTime), "a crop needs time");
                    report.Require(goods.HarvestTimes > 0, goods, nameof(goods.HarvestTimes), "a crop gives at least one harvest");
                    report.Require(CellText.IsNumber(goods.HarvestDrop), goods, nameof(goods.HarvestDrop), "a crop gives one drop");
                    report.Require(goods.GrowingResource != "", goods, nameof(goods.GrowingResource), "a crop needs a picture for growing");
                    break;
                case GoodsTypeDef.ResourcesTree:
                    report.Require(goods.FellingTimes > 0, goods, nameof(goods.FellingTimes), "a tree is felled at least once");
                    report.Require(
                        game.Rounds(goods).Count() == goods.FellingTimes,
                        goods,
                        nameof(goods.FellingTimes),
                        "ResourcesConf_ResourceTree lacks a stage of it"
                    );
                    break;
                case GoodsTypeDef.TreasureBox or GoodsTypeDef.SeedsPackage:
                    report.Require(
                        game.Boxes.ContainsKey(goods.Id),
                        goods,
                        nameof(goods.Id),
                        "ResourcesConf_Box does not say what is in it"
                    );
                    break;
                case GoodsTypeDef.MagicWand or GoodsTypeDef.GoldCoin or GoodsTypeDef.Diamond or GoodsTypeDef.Power:
                    report.Require(goods.Quantity > 0, goods, nameof(goods.Quantity), "collecting it must give something");
                    break;
                case GoodsTypeDef.Craftsman:
                    report.Require(goods.RemoveId > 0, goods, nameof(goods.RemoveId), "a craftsman leaves something behind");
                    break;
                case GoodsTypeDef.Ore:
                    RequireMineAndRest(game, goods, report);
                    break;
                case GoodsTypeDef.GrayBuilding or GoodsTypeDef.MineralResBuilding:
                    report.Require(game.Goods.ContainsKey(goods.Nextid), goods, nameof(goods.Nextid), "it must become something");
                    report.Require(!goods.Merges(), goods, nameof(goods.Compoes), "it waits for a worker, not for a merge");
                    report.Require(
                        goods.Kind() == GoodsTypeDef.MineralResBuilding || goods.MergeTime > 0,
                        goods,
                        nameof(goods.MergeTime),
                        "building takes time"
                    );
                    break;
                case GoodsTypeDef.Character:
                    report.Require(!goods.Merges(), goods, nameof(goods.Compoes), "islanders are the last of their chain");
                    report.Require(
                        game.Islanders.ContainsKey(goods.Id),
                        goods,
                        nameof(goods.Id),
                        "NpcConf_Npc does not know this islander"
                    );
                    break;
                case GoodsTypeDef.ExpBook:
                    report.Require(
                        almanacs.Contains(goods.Id),
                        goods,
                        nameof(goods.Id),
                        "ResourcesConf_ExpBook does not say what it teaches"
                    );
                    break;
                case GoodsTypeDef.UnlimitedPower:
                    report.Require(
                        endless.TryGetValue(goods.Id, out var row) && row.Time > 0,
                        goods,
                        nameof(goods.Id),
                        "Unlimited_Unlimited gives it no time"
                    );
                    break;
                case GoodsTypeDef.Advertise:
                    report.Require(goods.MergeTime > 0, goods, nameof(goods.MergeTime), "it needs time to refill");
                    report.Require(game.Goods.ContainsKey(goods.Nextid), goods, nameof(goods.Nextid), "the video must give something");
                    break;
            }
        }

        report.Require<GoodsConf_Goods_Record>(
            game.Is(PolishingKit, GoodsTypeDef.MaintainItem),
            $"the game polishes treasures with {PolishingKit}"
        );
    }

    private static void RequireMineAndRest(GameData game, GoodsConf_Goods_Record mine, Report report)
    {
        var rest = game.Goods.GetValueOrDefault(mine.RemoveId);
        report.Require(
            rest?.Kind() == GoodsTypeDef.MineralResBuilding && rest.Nextid == mine.Id,
            mine,
            nameof(mine.RemoveId),
            "a mine becomes a resting mine that turns into it again"
        );
    }
}
