using System.Globalization;

namespace Hotfix.Common.Utils;

/// <summary>Reads the numbers in text cells of the tables, which may be written "3", "3.0" or "3e2".</summary>
public static class TableNumber
{
    /// <summary>A whole number; null for everything else, also for "3.5".</summary>
    public static int? Whole(ReadOnlySpan<char> text) =>
        int.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out int value) ? value : null;

    /// <summary>A number without its fraction; null for everything else.</summary>
    public static int? Truncated(ReadOnlySpan<char> text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) ? (int)value : null;

    /// <summary>The whole numbers of a list; its other parts are skipped.</summary>
    public static List<int> WholeList(string text, char separator) => [.. text.Split(separator).Select(part => Whole(part)).OfType<int>()];

    /// <summary>The numbers of a list without their fractions; its other parts are skipped.</summary>
    public static List<int> TruncatedList(string text, char separator) =>
        [.. text.Split(separator).Select(part => Truncated(part)).OfType<int>()];
}
