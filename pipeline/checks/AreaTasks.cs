using System.Globalization;
using Hotfix.Common.Constant;
using XlsxConvert.Auto.LanguageConf;

namespace ContentBuild.Checks;

/// <summary>
/// Each closed area of the main island has a task, in the same order. Checks that its text names the area's level in every language; level 1
/// goes without saying.
/// </summary>
internal sealed class AreaTasks : ICheck
{
    public void Run(GameData game, Report report)
    {
        var tasks = game
            .Tasks.Values.Where(task => task.Kind == Tasks.Main && (TaskType)task.Type == TaskType.ClearMist)
            .OrderBy(task => task.Id);
        foreach (var (task, area) in tasks.Zip(game.MainAreas.Where(area => area.Stars > 0)))
        {
            if (area.LevelLimit < 2 || !game.Texts.TryGetValue(task.Description, out var text))
                continue;
            string level = area.LevelLimit.ToString(CultureInfo.InvariantCulture);
            foreach (var language in LanguageConf_Language_Record.Descriptor.Fields.InFieldNumberOrder().Skip(1))
            {
                string words = (string)language.Accessor.GetValue(text);
                report.Require(
                    words == "" || string.Concat(words.Where(char.IsDigit)) == level,
                    text,
                    language.Name,
                    $"area {area.Area} needs level {level}"
                );
            }
        }
    }
}
