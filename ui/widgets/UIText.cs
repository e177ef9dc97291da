using System.Globalization;
using GameEngine;

namespace Ostrel.UI;

/// <summary>A localized text, looked up by id through <see cref="UICustomSetting"/>.</summary>
public class UIText : Text
{
    [Field("id")]
    private string _localizedId = "";
    private object?[] _formatArgs = [];

    /// <summary>Shows the text of this id, with the arguments in place of "{0}", "{1}" and so on. An empty id empties it.</summary>
    public void SetLocalizeId(string? localizeId, params object?[] args)
    {
        (_localizedId, _formatArgs) = (localizeId ?? "", args);
        if (_localizedId.Length == 0)
            Value = "";
        else
            ApplyLocalization();
    }

    public void SetEmptyString() => Value = "";

    /// <summary>Looks the current id up again, for example after a change of language.</summary>
    public void ApplyLocalization()
    {
        if (UICustomSetting.Localization is { } localization && _localizedId.Length > 0)
            Value = Fill(localization.GetText(_localizedId));
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        ApplyLocalization();
    }

    private string Fill(string text)
    {
        if (_formatArgs.Length == 0)
            return text.Replace("\\n", "\n");
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, _formatArgs);
        }
        catch (FormatException)
        {
            EngineLog.Error($"The text \"{_localizedId}\" asks for more than its {_formatArgs.Length} arguments: {text}");
            return text;
        }
    }
}
