using System.Globalization;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using XlsxConvert.Auto.Indexers;

namespace ContentBuild.Tables;

/// <summary>Builds a table's indexes, which map the values of each key to row numbers.</summary>
internal static class TableIndexer
{
    public static XlsxRecordIndexes Index(ContentTable table, IEnumerable<TableKey> keys, Diagnostics diagnostics)
    {
        var indexes = new XlsxRecordIndexes();
        foreach (var key in keys)
            indexes.Values.Add(key.Name, Group(table, key, diagnostics));
        return indexes;
    }

    private static XlsxRecordValueGroup Group(ContentTable table, TableKey key, Diagnostics diagnostics)
    {
        var columns = Array.ConvertAll(key.Columns, name => table.FindColumn(name)!);
        var group = new XlsxRecordValueGroup();
        for (int row = 0; row < table.Rows.Count; row++)
        {
            if (key.Unique && Array.Find(columns, column => table.IsEmpty(row, column)) is { } empty)
                table.Error(diagnostics, row, empty, $"the row has no {empty.Name}");
            string value = string.Join('-', columns.Select(column => Text(column, (IMessage)table.Rows[row]!)));
            if (!group.Values.TryGetValue(value, out var rows))
                group.Values.Add(value, rows = new XlsxRecordIds());
            else if (key.Unique)
                table.Error(diagnostics, row, columns[0], $"{key.Name} {value} stands in an earlier row already");
            rows.Values.Add(row);
        }
        return group;
    }

    private static string? Text(FieldDescriptor column, IMessage row) =>
        Convert.ToString(column.Accessor.GetValue(row), CultureInfo.InvariantCulture);
}
