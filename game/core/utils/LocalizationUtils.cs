using System.Globalization;

namespace Hotfix.Common.Utils;

public static class LocalizationUtils
{
    public static string GetLocalizedText(string localizeId) => GameApp.Instance().GetLocalization().GetText(localizeId);

    /// <summary>The text with the values in its places {0}, {1} ...</summary>
    public static string GetLocalizedText(string localizeId, params ReadOnlySpan<object?> args) =>
        string.Format(CultureInfo.InvariantCulture, GetLocalizedText(localizeId), args);
}
