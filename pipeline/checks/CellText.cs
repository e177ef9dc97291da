using System.Globalization;

namespace ContentBuild.Checks;

/// <summary>Parses lists of numbers in text cells. Other parts are skipped; <see cref="References"/> checks the format.</summary>
internal static class CellText
{
    public static bool IsNumber(string text) => TryRead(text, out _);

    public static IReadOnlyList<int> Ids(string text, char separator)
    {
        var ids = new List<int>();
        foreach (string part in text.Split(separator, StringSplitOptions.RemoveEmptyEntries))
        {
            if (TryRead(part, out int id))
                ids.Add(id);
        }
        return ids;
    }

    /// <summary>Entries joined by "|", each made of the given count of numbers joined by "_".</summary>
    public static IEnumerable<IReadOnlyList<int>> Entries(string text, int numbers) =>
        text.Split('|').Select(entry => Ids(entry, '_')).Where(entry => entry.Count == numbers);

    private static bool TryRead(string text, out int number) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
}
