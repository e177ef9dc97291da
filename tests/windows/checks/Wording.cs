using System.Text.RegularExpressions;
using Game.Common;

namespace Tests.Windows.Checks;

/// <summary>Finds words that come from a template or from the code instead of the table of texts, by their script. Such words are Latin, so English cannot tell.</summary>
public static partial class Wording
{
    public static bool IsForeign(string text, LanguageType language)
    {
        text = SameEverywhere().Replace(text, "");
        return language switch
        {
            LanguageType.Russian => LatinWord().IsMatch(text) || Ideographs().IsMatch(text),
            LanguageType.Japanese or LanguageType.Korean or LanguageType.SimplifiedChinese or LanguageType.TraditionalChinese => LatinWord()
                .IsMatch(text),
            LanguageType.English => false,
            _ => Ideographs().IsMatch(text),
        };
    }

    /// <summary>Marks, the languages' own names, and names that are written alike in all of them.</summary>
    [GeneratedRegex(
        "<[^>]+>|^(English|Deutsch|Nederlands|Español|Français|Português|Italiano|日本語|简体中文|繁體中文)$|SOUP|Apple|Facebook"
    )]
    private static partial Regex SameEverywhere();

    [GeneratedRegex("[A-Za-z]{3}")]
    private static partial Regex LatinWord();

    [GeneratedRegex(@"[\p{IsCJKUnifiedIdeographs}\p{IsCJKSymbolsandPunctuation}]")]
    private static partial Regex Ideographs();
}
