/*
 * Decides which language the game uses and translates it into locale codes, display names and font
 * languages. GetLanguage prefers the number stored under PrefKeyLanguage; -1 means that nothing is
 * stored, and then LanguageOfDevice maps the device's culture and checks that the fonts can write
 * it. GameApp.Initialize passes the result to Localize, whose setter calls ChooseLetters.
 */
using GameEngine;

namespace Game.Common;

/// <summary>
/// A stored number is cast without a range check. A number outside the enum, such as 12, ends in
/// the fallbacks: "en_US" here, the "en" fonts, and the English column in Localize.
/// </summary>
public static class LanguageDef
{
    /// <summary>
    /// GetLanguagePhrase falls back to "en_US" for a language that has no entry here.
    /// </summary>
    public static readonly IReadOnlyDictionary<LanguageType, string> LanguagePhraseDic = new Dictionary<LanguageType, string>
    {
        [LanguageType.English] = "en_US",
        [LanguageType.Russian] = "ru_RU",
        [LanguageType.German] = "de_DE",
        [LanguageType.Dutch] = "nl_NL",
        [LanguageType.Spanish] = "es_ES",
        [LanguageType.Japanese] = "ja_JP",
        [LanguageType.French] = "fr_FR",
        [LanguageType.TraditionalChinese] = "zh_HK",
        [LanguageType.Portuguese] = "pt_BR",
        [LanguageType.SimplifiedChinese] = "zh_CN",
        [LanguageType.Italian] = "it_IT",
        [LanguageType.Korean] = "ko_KR",
    };

    /// <summary>The name of each language in that language.</summary>
    public static readonly IReadOnlyDictionary<LanguageType, string> LanguageTitleDic = new Dictionary<LanguageType, string>
    {
        [LanguageType.English] = "English",
        [LanguageType.Russian] = "Pусский",
        [LanguageType.German] = "Deutsch",
        [LanguageType.Dutch] = "Nederlands",
        [LanguageType.Spanish] = "Español",
        [LanguageType.Japanese] = "日本語",
        [LanguageType.French] = "Français",
        [LanguageType.TraditionalChinese] = "繁體中文",
        [LanguageType.Portuguese] = "Português BR",
        [LanguageType.SimplifiedChinese] = "简体中文",
        [LanguageType.Italian] = "Italiano",
        [LanguageType.Korean] = "한국어",
    };

    /// <summary>Returns the player's chosen language, or else the system's.</summary>
    public static LanguageType GetLanguage() =>
        PlayerPrefsUtils.GetInt(LanguageStrDef.PrefKeyLanguage, -1) is var chosen and not -1 ? (LanguageType)chosen : LanguageOfDevice();

    /// <summary>Returns the code of the current language, such as "en_US".</summary>
    public static string GetLanguagePhrase() => LanguagePhraseDic.GetValueOrDefault(GetLanguage(), "en_US");

    /// <summary>Tells the fonts the language, because Chinese, Japanese and Korean draw some shared characters differently.</summary>
    public static void ChooseLetters(LanguageType language) =>
        GameLoop.Current.Fonts.Language = language switch
        {
            LanguageType.SimplifiedChinese => "zh-Hans",
            LanguageType.TraditionalChinese => "zh-Hant",
            LanguageType.Japanese => "ja",
            LanguageType.Korean => "ko",
            _ => "en",
        };

    /// <summary>Returns English instead of a language that the system's fonts cannot write.</summary>
    private static LanguageType LanguageOfDevice()
    {
        // For example, "ja" becomes Japanese, and its title "日本語" is the sample that the fonts
        // must be able to write; if they cannot, the result is English.
        var language = LanguageNamed(GameLoop.Current.Device.Language);
        // The indexer throws for a missing key, so each language that LanguageNamed can return
        // needs a title.
        return GameLoop.Current.Fonts.CanWrite(LanguageTitleDic[language]) ? language : LanguageType.English;
    }

    /// <summary>
    /// Compares the whole name, case included: "fr" gives French, but "fr-CA" would give English.
    /// Chinese is recognized only with its script, as "zh-Hans" or "zh-Hant".
    /// </summary>
    private static LanguageType LanguageNamed(string culture) =>
        culture switch
        {
            "nl" => LanguageType.Dutch,
            "fr" => LanguageType.French,
            "de" => LanguageType.German,
            "it" => LanguageType.Italian,
            "ja" => LanguageType.Japanese,
            "ko" => LanguageType.Korean,
            "pt" => LanguageType.Portuguese,
            "ru" => LanguageType.Russian,
            "es" => LanguageType.Spanish,
            "zh-Hans" => LanguageType.SimplifiedChinese,
            "zh-Hant" => LanguageType.TraditionalChinese,
            _ => LanguageType.English,
        };
}
