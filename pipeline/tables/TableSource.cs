using nietras.SeparatedValues;

namespace ContentBuild.Tables;

/// <summary>A CSV file whose first row names the columns. Rows and columns count from 0, the row of names included.</summary>
/// <param name="name">Its path in the content folder, by which errors name it.</param>
internal sealed class TableSource(string contentFolder, string name)
{
    private readonly string _path = Path.Combine(contentFolder, name);

    public bool Exists => File.Exists(_path);

    public SepReader Read() => Open(unescape: true);

    public void Error(Diagnostics diagnostics, int row, int column, string text)
    {
        var (line, character) = PlaceOf(row, column);
        diagnostics.Error(name, line, character, text);
    }

    /// <summary>Reads the file again: errors are rare, so no row has to remember where its cells stand.</summary>
    private (int Line, int Column) PlaceOf(int row, int column)
    {
        using var reader = Open(unescape: false);
        foreach (var cells in reader)
        {
            if (cells.RowIndex < row)
                continue;
            var offset = 0;
            for (var i = 0; i < column; i++)
                offset += cells[i].Span.Length + 1;
            var before = cells.Span[..offset];
            var firstLine = row == 0 ? 1 : cells.LineNumberFrom; // the reader has already moved on when it shows the first row
            return (firstLine + before.Count('\n'), offset - before.LastIndexOf('\n'));
        }
        return (1, 1);
    }

    // The names are read like any other row, so that a wrong one has a place, too.
    private SepReader Open(bool unescape) =>
        Sep.New(',').Reader(o => o with { HasHeader = false, DisableColCountCheck = true, Unescape = unescape }).FromFile(_path);
}
