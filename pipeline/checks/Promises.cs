using XlsxConvert.Auto.OrderConf;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.RewardConf;

namespace ContentBuild.Checks;

/// <summary>Checks that boxes, orders and castles give what their windows show.</summary>
internal sealed class Promises : ICheck
{
    public void Run(GameData game, Report report)
    {
        foreach (var box in game.Boxes.Values.Where(box => box.Reward > 0 || box.MoneyReward > 0))
            report.Require(
                IsAllOf(CellText.Ids(box.Show, '_'), game.Drops[box.Reward].Concat(game.Drops[box.MoneyReward])),
                box,
                nameof(box.Show),
                "the drops of the box give other things"
            );
        foreach (var dish in game.Rows<OrderConf_Recipe_Record>())
            report.Require(
                IsAllOf(CellText.Ids(dish.Exhibition, '|'), game.Drops[dish.Drop]),
                dish,
                nameof(dish.Exhibition),
                "the drop of the dish gives other things"
            );

        var displays = GameData.ByKey(game.Rows<ResourcesConf_CastleDisplay_Record>(), row => row.CastleId);
        foreach (var level in game.Rows<ResourcesConf_Castleproduce_Record>())
        {
            var sure = game.Drops[level.Reward].Concat(game.Drops[level.RewardGold]).Where(Drops.IsSure).ToList();
            report.Require(
                CellText.Entries(level.RewardDisplay, 3).All(IsGiven),
                level,
                nameof(level.RewardDisplay),
                "the castle does not always give that"
            );
            if (displays.TryGetValue(level.CastleId, out var display))
                report.Require(
                    CellText.Entries(display.RewardDisplay, 3).Where(entry => entry[0] == level.Stage).All(IsGiven),
                    display,
                    nameof(display.RewardDisplay),
                    $"the castle does not always give that at level {level.Stage}"
                );

            bool IsGiven(IReadOnlyList<int> entry) =>
                sure.Where(row => row.Item == entry[1]).Sum(row => row.AmountSmall * row.Itemamount) == entry[2];
        }
    }

    private static bool IsAllOf(IEnumerable<int> shown, IEnumerable<RewardConf_Reward_Record> drops) =>
        shown.ToHashSet().SetEquals(drops.Select(row => row.Item));
}
