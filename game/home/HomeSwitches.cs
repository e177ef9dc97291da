using System.Globalization;

namespace Hotfix.Game.UI.Home;

/// <summary>Numbers of the function table that turn parts of the home screen on.</summary>
internal static class HomeSwitches
{
    /// <summary>Without its fraction; 0 for what is missing or no number.</summary>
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
