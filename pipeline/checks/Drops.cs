using XlsxConvert.Auto.RewardConf;

namespace ContentBuild.Checks;

/// <summary>Checks that every drop gives at least one item, and only items of one cell.</summary>
internal sealed class Drops : ICheck
{
    private const int OwnChances = 1;
    private const int ByWeight = 2;
    private const int Always = 10000;

    public void Run(GameData game, Report report)
    {
        foreach (var drop in game.Drops)
        {
            var first = drop.First();
            report.Require(first.Rewardtype is OwnChances or ByWeight, first, nameof(first.Rewardtype), "it is 1 or 2");
            report.Require(first.AmountSmall > 0, first, nameof(first.AmountSmall), "the drop may give nothing");
            report.Require(first.AmountMax >= first.AmountSmall, first, nameof(first.AmountMax), "it is less than AmountSmall");
            report.Require(
                drop.Any(row => first.Rewardtype == OwnChances ? IsSure(row) : row.Probability > 0),
                first,
                nameof(first.Probability),
                "the drop may give nothing"
            );
            foreach (var row in drop)
                RequireRow(game, row, first, report);
        }
    }

    /// <summary>Whether every drop contains this row's item.</summary>
    public static bool IsSure(RewardConf_Reward_Record row) => row.Rewardtype == OwnChances && row.Probability >= Always;

    private static void RequireRow(GameData game, RewardConf_Reward_Record row, RewardConf_Reward_Record first, Report report)
    {
        report.Require(row.Rewardtype == first.Rewardtype, row, nameof(row.Rewardtype), "the first row of the drop says otherwise");
        report.Require(row.AmountSmall == first.AmountSmall, row, nameof(row.AmountSmall), "the first row of the drop says otherwise");
        report.Require(row.AmountMax == first.AmountMax, row, nameof(row.AmountMax), "the first row of the drop says otherwise");
        report.Require(row.Itemamount > 0, row, nameof(row.Itemamount), "that is nothing");
        report.Require(
            game.Goods.TryGetValue(row.Item, out var goods) && goods.Size == 1,
            row,
            nameof(row.Item),
            "a drop gives small items"
        );
    }
}
