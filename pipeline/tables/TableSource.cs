using nietras.SeparatedValues;

namespace ContentBuild.Tables;

/// <summary>
/// A CSV file whose first row names the columns. Rows and columns count from 0, the row of names included and empty rows left out:
/// spreadsheets leave them behind.
/// </summary>
/// <param name="name">The file's path in the content folder, as errors show it.</param>
internal sealed class TableSource(string contentFolder, string name)
{
    private readonly string _path = Path.Combine(contentFolder, name);

    public bool Exists => File.Exists(_path);

    public IEnumerable<string[]> Read()
    {
        using var reader = Open(unescape: true);
        foreach (var row in reader)
        {
            string[] cells = row[..].ToStringsArray();
            if (Array.Exists(cells, cell => cell != ""))
                yield return cells;
        }
    }

    /// <summary>Reports a quote without a second one: the rest of the file would be a single cell.</summary>
    public bool HasOpenQuote(Diagnostics diagnostics)
    {
        string[] lines = File.ReadAllLines(_path);
        if (lines.Sum(line => line.Count('"')) % 2 == 0)
            return false;
        int open = Array.FindIndex(lines, line => line.Count('"') % 2 != 0);
        diagnostics.Error(name, open + 1, 1, "a quote (\") in this line lacks its second one");
        return true;
    }

    public void Error(Diagnostics diagnostics, int row, int column, string text)
    {
        var (line, character) = PlaceOf(row, column);
        diagnostics.Error(name, line, character, text);
    }

    /// <summary>Finds a cell's line and column by reading the file again; errors are rare, so rows do not store their positions.</summary>
    private (int Line, int Column) PlaceOf(int row, int column)
    {
        using var reader = Open(unescape: false);
        int next = 0;
        foreach (var cells in reader)
        {
            string[] texts = cells[..].ToStringsArray();
            if (Array.TrueForAll(texts, text => text.Trim('"') == "") || next++ < row)
                continue;
            string before = string.Concat(texts.Take(column).Select(text => text + ','));
            int firstLine = row == 0 ? 1 : cells.LineNumberFrom; // the reader has already moved on when it shows the first row
            return (firstLine + before.Count('\n'), before.Length - before.LastIndexOf('\n'));
        }
        return (1, 1);
    }

    // The header is read as an ordinary row, so that errors in it get a position, too.
    private SepReader Open(bool unescape) =>
        Sep.New(',').Reader(o => o with { HasHeader = false, DisableColCountCheck = true, Unescape = unescape }).FromFile(_path);
}
