using XlsxConvert.Auto.TaskConf;

namespace ContentBuild.Checks;

/// <summary>Each of the five days draws daily tasks of different types. Checks that there are enough types.</summary>
internal sealed class DailyTasks : ICheck
{
    private const int Days = 5;

    public void Run(GameData game, Report report)
    {
        int types = game.Tasks.Values.Where(task => task.Kind == Tasks.Daily).Select(task => task.Type).Distinct().Count();
        var days = game.Rows<TaskConf_day_Record>();
        report.Require<TaskConf_day_Record>(
            days.Select(day => day.Day).Order().SequenceEqual(Enumerable.Range(1, Days)),
            $"the days are 1 to {Days}"
        );
        foreach (var day in days)
        {
            var task = game.Tasks.GetValueOrDefault(day.Id);
            report.Require(task?.Kind == Tasks.WholeDay, day, nameof(day.Id), "that is no task for finishing all others");
            report.Require(
                task == null || task.Quantity <= types,
                day,
                nameof(day.Id),
                $"it draws more tasks than the {types} types of daily tasks"
            );
        }
    }
}
