using System.Globalization;

namespace Hotfix.Common.Utils;

public static class LocalizationUtils
{
    public static string GetLocalizedText(string localizeId) => GameApp.Instance().GetLocalization().GetText(localizeId);

    /// <summary>Returns the text with the arguments put into its placeholders.</summary>
    public static string GetLocalizedText(string localizeId, params ReadOnlySpan<object?> args) =>
        string.Format(CultureInfo.InvariantCulture, GetLocalizedText(localizeId), args);
}
