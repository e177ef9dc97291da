using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>Checks the chain from foundation to building site to castle, and the castle's levels.</summary>
internal sealed class Castles : ICheck
{
    private const int MostLevels = 5;

    public void Run(GameData game, Report report)
    {
        var levels = game.Rows<ResourcesConf_Castleproduce_Record>().ToLookup(row => row.CastleId);
        var displays = GameData.ByKey(game.Rows<ResourcesConf_CastleDisplay_Record>(), row => row.CastleId);
        foreach (var goods in game.Goods.Values)
        {
            if (goods.Kind() == GoodsTypeDef.Foundation)
                RequireFoundation(game, goods, report);
            if (goods.Kind() == GoodsTypeDef.Castle)
            {
                RequireLevels(goods, levels[goods.Id].ToList(), report);
                report.Require(displays.ContainsKey(goods.Id), goods, nameof(goods.Id), "ResourcesConf_CastleDisplay has no help for it");
            }
        }

        foreach (var display in displays.Values)
        {
            var shown = CellText.Entries(display.RewardDisplay, 3).Select(entry => entry[0]).Distinct();
            report.Require(
                shown.SequenceEqual(levels[display.CastleId].Select(row => row.Stage)),
                display,
                nameof(display.RewardDisplay),
                "each level in turn must show what it gives"
            );
            bool isFood = CellText.Ids(display.LevelDisplay, '_').All(id => game.Goods.GetValueOrDefault(id)?.CastleExp > 0);
            report.Require(isFood, display, nameof(display.LevelDisplay), "some of it does not feed a castle");
        }
    }

    private static void RequireFoundation(GameData game, GoodsConf_Goods_Record foundation, Report report)
    {
        var piece = game.Goods.GetValueOrDefault(foundation.ResourceId);
        var site = game.Goods.GetValueOrDefault(foundation.Nextid);
        var castle = game.Goods.GetValueOrDefault(site?.Nextid ?? 0);
        report.Require(foundation.CanMove == 0, foundation, nameof(foundation.CanMove), "a foundation stays where it is");
        report.Require(
            CellText.Ids(foundation.ResourceHow, '_').Count == 3,
            foundation,
            nameof(foundation.ResourceHow),
            "the help shows three things"
        );
        report.Require(
            piece?.ResourceId == foundation.Id,
            foundation,
            nameof(foundation.ResourceId),
            "the piece belongs to another foundation"
        );
        report.Require(
            site?.Kind() == GoodsTypeDef.GrayBuilding && castle?.Kind() == GoodsTypeDef.Castle,
            foundation,
            nameof(foundation.Nextid),
            "a foundation becomes the site of a castle"
        );
    }

    private static void RequireLevels(GoodsConf_Goods_Record castle, List<ResourcesConf_Castleproduce_Record> levels, Report report)
    {
        report.Require(
            levels.Count is > 0 and <= MostLevels,
            castle,
            nameof(castle.Id),
            $"ResourcesConf_Castleproduce must have 1 to {MostLevels} levels for it"
        );
        for (int i = 0; i < levels.Count; i++)
        {
            report.Require(
                levels[i].Stage == i + 1,
                levels[i],
                nameof(ResourcesConf_Castleproduce_Record.Stage),
                $"this should be level {i + 1}"
            );
            report.Require(
                levels[i].StageMax == levels.Count,
                levels[i],
                nameof(ResourcesConf_Castleproduce_Record.StageMax),
                $"there are {levels.Count} levels"
            );
            report.Require(
                levels[i].Stageexe > 0,
                levels[i],
                nameof(ResourcesConf_Castleproduce_Record.Stageexe),
                "the bar of a level needs a length"
            );
        }
    }
}
