using System.Globalization;
using XlsxConvert.Auto.FunctionConf;

namespace Hotfix.Common.Utils;

/// <summary>Reads the game's tuning values by the ids of <see cref="FunctionIdDef"/>.</summary>
public static class FunctionUtils
{
    public static string GetStringValue(int funcId) => GameTables.Reader.GetRecord<FunctionConf_Func_Record>("Id", funcId)?.Val ?? "";

    /// <summary>Rounds to the nearest integer, halves to even. Returns 0 when the value is missing or no number.</summary>
    public static int GetIntValue(int funcId) => (int)Math.Round((double)GetFloatValue(funcId));

    /// <summary>The value without its fraction, as switches and ids are read. 0 when it is missing; a text that is no number is logged.</summary>
    public static int GetTruncatedValue(int funcId)
    {
        string text = GetStringValue(funcId);
        if (TableNumber.Truncated(text) is { } value)
            return value;
        if (text.Length > 0)
            Logger.Error(LogTagDef.Config, "Function value {0} is no number: {1}", funcId, text);
        return 0;
    }

    public static float GetFloatValue(int funcId) =>
        float.TryParse(GetStringValue(funcId), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : 0;
}
