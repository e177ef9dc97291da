using Hotfix.Common.Constant;
using XlsxConvert.Auto.ViceIsland;

namespace ContentBuild.Checks;

/// <summary>Checks that a Star Hall names the goods that activate it and has a reward at every level.</summary>
internal sealed class Halls : ICheck
{
    public void Run(GameData game, Report report)
    {
        foreach (var hall in game.Rows<ViceIsland_Hallproduce_Record>().GroupBy(level => level.HallId))
        {
            var levels = hall.ToList();
            var first = levels[0];
            report.Require(game.Is(hall.Key, GoodsTypeDef.Exhibition), first, nameof(first.HallId), "these goods are no hall");
            report.Require(IsGoodsCount(game, first.UpCondition), first, nameof(first.UpCondition), "goods|number is wanted, joined by _");
            for (int i = 0; i < levels.Count; i++)
            {
                report.Require(levels[i].Stage == i + 1, levels[i], nameof(first.Stage), $"this should be level {i + 1}");
                report.Require(levels[i].StageMax == levels.Count, levels[i], nameof(first.StageMax), $"there are {levels.Count} levels");
                report.Require(levels[i].IntervalTime > 0, levels[i], nameof(first.IntervalTime), "a hall takes its time");
                report.Require(levels[i].Reward != "", levels[i], nameof(first.Reward), "a hall gives something");
            }
        }
    }

    /// <summary>Unlike other columns, this one joins entries by "_" and their parts by "|".</summary>
    private static bool IsGoodsCount(GameData game, string text) =>
        text.Split('_').All(entry => CellText.Ids(entry, '|') is [var id, > 0] && game.Goods.ContainsKey(id));
}
