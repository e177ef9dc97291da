using nietras.SeparatedValues;

namespace ContentBuild.Tables;

/// <summary>A CSV file whose first row names the columns. Rows and columns count from 0, the row of names included.</summary>
/// <param name="name">The file's path in the content folder, as errors show it.</param>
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

    /// <summary>Finds a cell's line and column by reading the file again; errors are rare, so rows do not store their positions.</summary>
    private (int Line, int Column) PlaceOf(int row, int column)
    {
        using var reader = Open(unescape: false);
        foreach (var cells in reader)
        {
            if (cells.RowIndex < row)
                continue;
            int offset = 0;
            for (int i = 0; i < column; i++)
                offset += cells[i].Span.Length + 1;
            var before = cells.Span[..offset];
            int firstLine = row == 0 ? 1 : cells.LineNumberFrom; // the reader has already moved on when it shows the first row
            return (firstLine + before.Count('\n'), offset - before.LastIndexOf('\n'));
        }
        return (1, 1);
    }

    // The header is read as an ordinary row, so that errors in it get a position, too.
    private SepReader Open(bool unescape) =>
        Sep.New(',').Reader(o => o with { HasHeader = false, DisableColCountCheck = true, Unescape = unescape }).FromFile(_path);
}
