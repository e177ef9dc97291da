using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.PayConf;

namespace ContentBuild.Checks;

/// <summary>Checks that the conditions which offer a gift pack can occur.</summary>
internal sealed class PackTriggers : ICheck
{
    /// <summary>The festival type that only the server schedules; it offers the packs of kind 3.</summary>
    public const int PackFestival = 20;

    /// <summary>The types allowed as a second or third condition: none, level, energy, area, diamonds, festival and money.</summary>
    private static readonly int[] _furtherConditions = [0, 1, 3, 4, 5, 8, 10];

    public void Run(GameData game, Report report)
    {
        foreach (var trigger in game.Rows<PayConf_GiftTriggers_Record>())
        {
            var values = CellText.Ids(trigger.Conditions1, '_');
            report.Require(
                trigger.Type1 == 11 || (values.Count > 0 && values.All(value => Happens(game, trigger.Type1, value))),
                trigger,
                nameof(trigger.Conditions1),
                "that never happens"
            );
            report.Require(_furtherConditions.Contains(trigger.Type2), trigger, nameof(trigger.Type2), "that never holds");
            report.Require(_furtherConditions.Contains(trigger.Type3), trigger, nameof(trigger.Type3), "that never holds");
            report.Require(trigger.GiftId1 > 0, trigger, nameof(trigger.GiftId1), "there is no pack to open");
        }
    }

    private static bool Happens(GameData game, int type, int value) =>
        type switch
        {
            1 => value > 1 && game.Islands.Keys.Any(island => value <= game.HighestLevel(island)),
            2 or 7 => game.Goods.ContainsKey(value),
            4 => game.Areas.ContainsKey(value),
            5 or 10 or 12 => value > 0,
            8 => value == PackFestival || game.Rows<ActivityConf_Activity_Record>().Any(festival => festival.Type == value),
            9 => game.IsMainTask(value),
            _ => false,
        };
}
