using XlsxConvert.Auto.ActivityConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each festival can begin at its level, and that each of its steps has a prize and a price.</summary>
internal sealed class Festivals : ICheck
{
    private const int GrowthFund = 13;

    public void Run(GameData game, Report report)
    {
        var steps = game.Rows<ActivityConf_Award_Record>().ToLookup(step => step.Id);
        int level = int.MaxValue;
        foreach (var festival in game.Rows<ActivityConf_Activity_Record>())
        {
            // The game scans the rows from the top and stops at the first festival that can take place.
            report.Require(
                festival.LevelMin <= level,
                festival,
                nameof(festival.LevelMin),
                "the later a festival begins, the further up it stands, or an earlier one keeps it away"
            );
            level = festival.LevelMin;
            report.Require(festival.LevelMax >= festival.LevelMin, festival, nameof(festival.LevelMax), "it is less than LevelMin");
            report.Require(festival.Time > 0, festival, nameof(festival.Time), "a festival takes its time");
            report.Require(festival.Scene != "", festival, nameof(festival.Scene), "a festival counts on some island");
            report.Require(festival.ActivityScene != "", festival, nameof(festival.ActivityScene), "a festival counts on some island");
            report.Require(festival.PrefabPath != "", festival, nameof(festival.PrefabPath), "the home page needs an entry for it");
            RequireSteps(festival, steps[festival.Award], report);
        }
    }

    private static void RequireSteps(ActivityConf_Activity_Record festival, IEnumerable<ActivityConf_Award_Record> steps, Report report)
    {
        int progress = 0;
        foreach (var step in steps)
        {
            report.Require(step.Progress > progress, step, nameof(step.Progress), "the points rise from step to step");
            report.Require(step.Award > 0 && step.Amount > 0, step, nameof(step.Award), "a step gives something");
            report.Require(
                step.Level > 0,
                step,
                nameof(step.Level),
                festival.Type == GrowthFund ? "a growth fund pays at a level" : "the next step could be bought for nothing"
            );
            progress = step.Progress;
        }
        report.Require(progress > 0, festival, nameof(festival.Award), "ActivityConf_Award has no steps for it");
    }
}
