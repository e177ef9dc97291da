using System.Text.RegularExpressions;
using XlsxConvert.Auto.LanguageConf;

namespace ContentBuild.Checks;

/// <summary>Checks that every text has an English version and the same placeholders in every language.</summary>
internal sealed partial class Texts : ICheck
{
    /// <summary>The texts that the code formats, with the number of arguments that it passes.</summary>
    private static readonly Dictionary<string, int> _arguments = new()
    {
        ["ID_AWARD_PROGRESS"] = 2,
        ["ID_BUTTON_SUODUANSHIJIAN"] = 1,
        ["ID_CASTLE_SCORE"] = 2,
        ["ID_EXHIBITION_LEVEL"] = 2,
        ["ID_EXHIBITION_LEVEL__UP"] = 2,
        ["ID_FOG_LEVEL"] = 1,
        ["ID_FOG_UNLOCK"] = 1,
        ["ID_MAIL_DATE"] = 3,
        ["ID_MAIL_EXPIRE_TIME"] = 3,
        ["ID_NETWORK_ERROR"] = 1,
        ["ID_SCENE_TIPS"] = 1,
        ["ID_SENT_TO_ISLAND"] = 1,
        ["ID_SHOPITEM_LEFTNUM"] = 1,
        ["ID_TRAVEL_LEVEL_LOCK"] = 1,
    };

    public void Run(GameData game, Report report)
    {
        foreach (var text in game.Texts.Values)
        {
            report.Require(text.English.Trim() != "", text, nameof(text.English), "every text needs English words");
            RequireSameArguments(text, report);
        }

        foreach (var (id, count) in _arguments)
        {
            report.Require<LanguageConf_Language_Record>(game.Texts.ContainsKey(id), $"the game asks for the text {id}");
            if (game.Texts.TryGetValue(id, out var text))
            {
                report.Require(
                    ArgumentsOf(text.English) == string.Concat(Enumerable.Range(0, count).Select(i => $"{{{i}}}")),
                    text,
                    nameof(text.English),
                    $"the game has {count} arguments for it"
                );
            }
        }

        foreach (string id in new[] { "ID_WORKER_BUY_TIME", "ID_NOADS_BUY_TIME" })
        {
            if (game.Texts.TryGetValue(id, out var text))
            {
                report.Require(
                    DurationPattern().IsMatch(text.English),
                    text,
                    nameof(text.English),
                    "this is a pattern for durations, with words in single quotes"
                );
            }
        }
    }

    private static void RequireSameArguments(LanguageConf_Language_Record text, Report report)
    {
        foreach (var language in LanguageConf_Language_Record.Descriptor.Fields.InFieldNumberOrder().Skip(1))
        {
            string words = (string)language.Accessor.GetValue(text);
            report.Require(ArgumentsOf(words) == ArgumentsOf(text.English), text, language.Name, "the English text has other arguments");
        }
    }

    private static string ArgumentsOf(string text) =>
        text.Contains('{') ? string.Concat(Argument().Matches(text).Select(match => match.Value).Distinct().Order()) : "";

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Argument();

    [GeneratedRegex(@"^(d{1,2}|hh|mm|ss|'[^']*'|[: ])+$")]
    private static partial Regex DurationPattern();
}
