using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>Checks that trees, boxes and mines have a reward at every stage.</summary>
internal sealed class Producers : ICheck
{
    public void Run(GameData game, Report report)
    {
        foreach (var round in game.Trees.Values)
        {
            report.Require(round.Time >= 3, round, nameof(round.Time), "felling takes 3 seconds at least");
            report.Require(round.Reward > 0, round, nameof(round.Reward), "felling must give something");
        }

        foreach (var box in game.Boxes.Values)
        {
            if (game.Is(box.BoxId, GoodsTypeDef.TreasureBox) || game.Is(box.BoxId, GoodsTypeDef.SeedsPackage))
                report.Require(box.Reward > 0 || box.MoneyReward > 0, box, nameof(box.Reward), "the box may be empty");
        }

        var rests = game.Rows<ResourcesConf_MineBuild_Record>().Select(row => (row.MineId, row.StarLevel, row.Starstage)).ToHashSet();
        foreach (var mine in game.Rows<ResourcesConf_Mine_Record>().GroupBy(row => row.MineId))
            RequireMine(game.Goods.GetValueOrDefault(mine.Key), mine.ToList(), rests, report);
    }

    private static void RequireMine(
        GoodsConf_Goods_Record? goods,
        List<ResourcesConf_Mine_Record> stages,
        HashSet<(int, int, int)> rests,
        Report report
    )
    {
        // A row names the star that the mine works towards. A new mine has its first one, so rows of star 1 would never be read.
        var (star, step) = (1, 0);
        foreach (var stage in stages)
        {
            (star, step) = step > 0 && stage.StarLevel == star ? (star, step + 1) : (star + 1, 1);
            report.Require(
                stage.StarLevel == star && stage.Starstage == step,
                stage,
                nameof(stage.Starstage),
                $"step {step} of star {star} should come here"
            );
            report.Require(stage.MiningTimes > 0, stage, nameof(stage.MiningTimes), "a mine is dug at least once");
            report.Require(
                goods != null && rests.Contains((goods.RemoveId, stage.StarLevel, stage.Starstage)),
                stage,
                nameof(stage.Starstage),
                "ResourcesConf_MineBuild has no such step"
            );
        }
    }
}
