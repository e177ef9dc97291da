using XlsxConvert.Auto.GuideConf;
using XlsxConvert.Auto.PlotConf;

namespace ContentBuild.Checks;

/// <summary>Checks that every lesson can begin and end, because a stuck lesson blocks both the game and its saving.</summary>
internal sealed class Lessons : ICheck
{
    private const int First = 1;

    /// <summary>Merge tips wait for lesson 3, polishing for 11, whose sixth step also ends the tutorial in the statistics.</summary>
    private static readonly (int Lesson, int Steps)[] _needed = [(First, 1), (3, 1), (11, 6)];

    public void Run(GameData game, Report report)
    {
        var lessons = GameData.ByKey(game.Rows<GuideConf_GuideGroup_Record>(), lesson => lesson.GroupId);
        var steps = game.Rows<GuideConf_GuideStep_Record>().ToLookup(step => step.GroupId);
        foreach (var (id, count) in _needed)
        {
            report.Require<GuideConf_GuideGroup_Record>(
                lessons.ContainsKey(id) && steps[id].Count() >= count,
                $"the game needs a lesson {id} with {count} steps at least"
            );
        }

        foreach (var lesson in lessons.Values)
        {
            report.Require(Begins(game, lesson, lessons), lesson, nameof(lesson.TriggerParam), "the lesson never begins");
            int number = 0;
            foreach (var step in steps[lesson.GroupId].OrderBy(step => step.StepId))
                report.Require(step.StepId == ++number, step, nameof(step.StepId), $"this should be step {number}");
            report.Require(number > 0, lesson, nameof(lesson.GroupId), "the lesson has no steps");
        }

        var stories = game.Rows<PlotConf_Plot_Record>().Select(node => node.PlotId).ToHashSet();
        foreach (var step in game.Rows<GuideConf_GuideStep_Record>())
            RequireStep(game, step, stories, lessons.GetValueOrDefault(step.GroupId)?.SceneId ?? 0, report);
    }

    private static bool Begins(GameData game, GuideConf_GuideGroup_Record lesson, Dictionary<int, GuideConf_GuideGroup_Record> lessons)
    {
        if (lesson.GroupId == First)
            return lesson.TriggerType == 0;
        return CellText.Ids(lesson.TriggerParam, ' ') is [var id]
            && lesson.TriggerType switch
            {
                1 => game.IsMainTask(id),
                2 => id != lesson.GroupId && lessons.ContainsKey(id),
                3 => game.Areas.ContainsKey(id),
                4 => game.Islands.ContainsKey(id),
                5 => id == 0,
                _ => false,
            };
    }

    private static void RequireStep(GameData game, GuideConf_GuideStep_Record step, HashSet<int> stories, int island, Report report)
    {
        report.Require(step.StepType is >= 1 and <= 8, step, nameof(step.StepType), "it is 1 to 8");
        report.Require(step.Direction is >= 0 and <= 8, step, nameof(step.Direction), "it is 0 to 8");
        report.Require(step.TalkPosition is 1 or 2, step, nameof(step.TalkPosition), "it is 1 or 2");
        report.Require(step.MergeTips is >= 0 and <= 2, step, nameof(step.MergeTips), "it is 0 to 2");
        report.Require(!step.HollowPicture.Contains('{'), step, nameof(step.HollowPicture), "the game fills in braces");
        switch (step.StepType)
        {
            case 1:
                report.Require(
                    step is { StepFinishConditionType: 1, CalibrationParameters: "1_0" },
                    step,
                    nameof(step.CalibrationParameters),
                    "the step ends with a merge, 1_0"
                );
                RequireOpenCells(game, step, island, report);
                break;
            case 2:
                report.Require(step.TalkType is >= 1 and <= 4, step, nameof(step.TalkType), "it is 1 to 4");
                break;
            case 3:
                report.Require(
                    CellText.Ids(step.CommonParams, ' ') is [var story] && stories.Contains(story),
                    step,
                    nameof(step.CommonParams),
                    "there is no such story"
                );
                break;
            case 4 or 7:
                report.Require(step.CommonParams != "", step, nameof(step.CommonParams), "the step points at an element of the screen");
                break;
            case 6:
                report.Require(
                    step is { StepFinishConditionType: 1, CalibrationParameters: "2_0" },
                    step,
                    nameof(step.CalibrationParameters),
                    "the step ends with something collected, 2_0"
                );
                break;
        }
    }

    private static void RequireOpenCells(GameData game, GuideConf_GuideStep_Record step, int island, Report report)
    {
        var open = game
            .Areas.Values.Where(area => area.Scene == island && StartAreas.IsStart(area))
            .SelectMany(area => game.Cells[area.Area])
            .Where(cell => cell.State == 0)
            .Select(cell => (cell.PosX, cell.PosY))
            .ToHashSet();
        report.Require(
            CellText.Entries(step.MoveFreePoint, 2).All(cell => open.Contains((cell[0], cell[1]))),
            step,
            nameof(step.MoveFreePoint),
            "some of these cells are not open from the start"
        );
    }
}
