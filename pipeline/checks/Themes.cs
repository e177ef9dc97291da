using XlsxConvert.Auto.ViceIsland;

namespace ContentBuild.Checks;

/// <summary>Checks that the themes of Murmur Isle can be completed and that their points reach the last prize.</summary>
internal sealed class Themes : ICheck
{
    public void Run(GameData game, Report report)
    {
        foreach (var theme in game.Rows<ViceIsland_ThemeActivation_Record>())
        {
            int[] areas = [theme.Items1, theme.Items2, theme.Items3, theme.Items4, theme.Items5];
            report.Require(
                areas.All(id => id == 0 || (game.Areas.TryGetValue(id, out var area) && area.Scene == GameData.MurmurIsle)),
                theme,
                nameof(theme.Items1),
                "a theme has areas of Murmur Isle only"
            );
            report.Require(areas.Any(id => id > 0), theme, nameof(theme.Items1), "a theme without areas is complete at once");
        }

        var tasks = game.Rows<ViceIsland_ThemeTask_Record>().ToLookup(task => task.ThemeTaskID);
        foreach (var task in tasks.SelectMany(group => group))
        {
            report.Require(task.Condition > 0, task, nameof(task.Condition), "the task counts the merges of some goods");
            report.Require(task.Quantity > 0, task, nameof(task.Quantity), "there would be nothing to do");
            report.Require(
                task.Name == tasks[task.ThemeTaskID].First().Name,
                task,
                nameof(task.Name),
                "the group has another name already"
            );
        }

        int points = 0;
        var prizes = game.Rows<ViceIsland_ThemeTaskAward_Record>().ToLookup(prize => prize.ThemeTaskID);
        foreach (var group in tasks)
        {
            report.Require(
                prizes.Contains(group.Key),
                group.First(),
                nameof(ViceIsland_ThemeTask_Record.ThemeTaskID),
                "ViceIsland_ThemeTaskAward has no prizes for this group"
            );
        }
        foreach (var prize in prizes.SelectMany(group => group))
        {
            points = prize == prizes[prize.ThemeTaskID].First() ? 0 : points;
            report.Require(prize.ActivityPoints > points, prize, nameof(prize.ActivityPoints), "the points rise from prize to prize");
            report.Require(
                prize.ActivityPoints <= tasks[prize.ThemeTaskID].Sum(task => (long)task.Gold),
                prize,
                nameof(prize.ActivityPoints),
                "the tasks of the group do not give as many"
            );
            report.Require(prize.Award != "" && !prize.Award.Contains('|'), prize, nameof(prize.Award), "a prize is one thing");
            points = prize.ActivityPoints;
        }

        foreach (var title in game.Rows<ViceIsland_TitleActivation_Record>())
            report.Require(title.ActivationReward != "", title, nameof(title.ActivationReward), "a title gives something");
    }
}
