using System.Globalization;

namespace Hotfix.Game.UI.Home;

/// <summary>Reads the function values that switch features on and off.</summary>
internal static class HomeSwitches
{
    /// <summary>The value truncated to a whole number; 0 when it is missing or not a number.</summary>
    public static int Get(int functionId)
    {
        string text = FunctionUtils.GetStringValue(functionId);
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value))
            return (int)value;
        if (text.Length > 0)
            Logger.Error(LogTagDef.Config, "Function value {0} is no number: {1}", functionId, text);
        return 0;
    }
}
