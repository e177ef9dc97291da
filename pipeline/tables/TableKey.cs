namespace ContentBuild.Tables;

/// <summary>Columns, joined by "-", by whose values the game looks up rows. A unique key finds one row, any other finds several.</summary>
internal sealed record TableKey(string Table, string Name, bool Unique)
{
    public string[] Columns { get; } = Name.Split('-');

    /// <summary>Reads keys.csv. A key that names an unknown table or column is reported and skipped.</summary>
    public static ILookup<string, TableKey> ReadAll(string contentFolder, ContentTables tables, Diagnostics diagnostics)
    {
        var source = new TableSource(contentFolder, "keys.csv");
        var keys = new List<TableKey>();
        foreach (var (line, cells) in source.Read().Index().Skip(1))
        {
            if (cells.Length != 3)
            {
                source.Error(diagnostics, line, 0, "expected: table,key,finds");
                break;
            }
            var key = new TableKey(cells[0], cells[1], cells[2] == "one");
            if (tables.Find(key.Table) is not { } table)
                source.Error(diagnostics, line, 0, $"there is no table '{key.Table}'");
            else if (key.Columns.Any(column => table.FindColumn(column) == null))
                source.Error(diagnostics, line, 1, $"{key.Table} has no columns '{key.Name}'");
            else
                keys.Add(key);
        }
        return keys.ToLookup(key => key.Table);
    }
}
