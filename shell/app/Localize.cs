/*
 * Finds a text id's row in the language table and returns the column for LanguageCode. GameApp
 * creates it once the tables are loaded, and sets the language at the start and on each
 * ChangeLanguage. Both setters raise OnLocalize on a real change, but neither touches the other
 * property, and GetText follows only LanguageCode.
 */
using Game;
using Game.Common;
using Game.Config;
using Game.Constant;
using Ostrel.Core.Localize;
using Ostrel.Core.Loggers;
using XlsxConvert.Auto.LanguageConf;

namespace Hotfix.Engine.Localize;

/// <summary>The texts of the language table.</summary>
public sealed class Localize(IConfigReader configs) : ILocalization
{
    public event Action<string>? OnLocalize;

    public LanguageType LanguageCode
    {
        get;
        set
        {
            // Comes before the equality check because the property starts as SimplifiedChinese:
            // assigning that language first would otherwise return without telling the fonts.
            LanguageDef.ChooseLetters(value);
            if (field == value)
                return;
            field = value;
            // The new value is already stored, so handlers that call GetText get the new language.
            // The argument is the enum's name, such as "German".
            OnLocalize?.Invoke(value.ToString());
        }
    } = LanguageType.SimplifiedChinese;

    public string Language
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnLocalize?.Invoke(value);
        }
    } = "zh_CN";

    /// <summary>Reports a missing text id and returns an empty string for it.</summary>
    public string GetText(string textId)
    {
        if (configs.TryGetRecord<LanguageConf_Language_Record>("Id", textId, out var row))
            return InLanguage(row);
        string message = $"语言ID:[{textId}]不存在,请联系策划配表";
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.LanguageMiss, message);
        Logger.Warning(message);
        return "";
    }

    /// <summary>
    /// The default covers English and numbers outside the enum.
    /// </summary>
    private string InLanguage(LanguageConf_Language_Record row) =>
        LanguageCode switch
        {
            LanguageType.Russian => row.Russian,
            LanguageType.German => row.German,
            LanguageType.Dutch => row.Dutch,
            LanguageType.Spanish => row.Spanish,
            LanguageType.Japanese => row.Japanese,
            LanguageType.French => row.French,
            LanguageType.TraditionalChinese => row.Complex,
            LanguageType.Portuguese => row.Portugal,
            LanguageType.SimplifiedChinese => row.Chinese,
            LanguageType.Italian => row.Italian,
            LanguageType.Korean => row.Korean,
            _ => row.English,
        };
}
