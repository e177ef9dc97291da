/*
 * Serves texts in the current language and tells listeners when that language changes. GetText
 * looks in the table of the current language and, if there is none yet, has LoadLanguage fetch it
 * from the reader and parse it. Loaded tables stay in memory until destruction, so switching back
 * to a language does not read it again.
 */
using System.Text.Json;
using Ostrel.Core.Base;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.Localize;

/// <summary>Looks texts up by id in one JSON object per language, which is loaded at first use.</summary>
public class Localization : BaseObject<ILocalizationReader>, ILocalization
{
    private static readonly LogTag _logTag = new("Localization");

    private readonly Dictionary<string, Dictionary<string, JsonElement>> _langTextIdMap = [];
    private ILocalizationReader? _reader;
    private string _langCode = "zh_CN";

    public event Action<string>? OnLocalize;

    public string Language
    {
        get => _langCode;
        set
        {
            // Setting the same language again raises no event.
            if (value == _langCode)
                return;
            // The code changes before the event is raised, so a listener that calls GetText
            // already gets the new language.
            _langCode = value;
            OnLocalize?.Invoke(value);
        }
    }

    /// <summary>Returns an empty string for an unknown id.</summary>
    public string GetText(string textId)
    {
        if (!_langTextIdMap.TryGetValue(_langCode, out var texts))
        {
            texts = LoadLanguage(_langCode);
            // A failed load is not stored, so the next lookup asks the reader again.
            if (texts == null)
                return "";
            _langTextIdMap.Add(_langCode, texts);
        }
        // Values need not be strings: the number 5 comes back as "5".
        if (texts.TryGetValue(textId, out var text))
            return text.ToString();
        Logger.Error(_logTag, "No text Id defined in dict: {0}", textId);
        return "";
    }

    protected override void OnCreate(ILocalizationReader reader) => _reader = reader;

    protected override void OnDestroy()
    {
        _reader = null;
        _langTextIdMap.Clear();
    }

    private Dictionary<string, JsonElement>? LoadLanguage(string lang)
    {
        string? data = _reader?.ReadData(lang);
        if (string.IsNullOrEmpty(data))
        {
            Logger.Error(_logTag, $"Read localization data failed: {lang}");
            return null;
        }
        try
        {
            // The JSON text "null" parses without an error but yields no dictionary. Throwing here
            // sends it through the same handler as malformed data.
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(data) ?? throw new JsonException("The data is null.");
        }
        catch (JsonException exception)
        {
            Logger.Error(_logTag, "Parse localization data failed: {0}, exception: {1}", lang, exception);
            return null;
        }
    }
}
