using System.Collections;
using System.Globalization;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace ContentBuild.Tables;

/// <summary>A table of the game, filled from its CSV file. Without a file it has no rows.</summary>
internal sealed class ContentTable
{
    private readonly TableSource _source;
    private readonly MessageDescriptor _row;
    private readonly HashSet<(int Row, FieldDescriptor Column)> _empty = [];
    private FieldDescriptor?[] _columns = [];

    public ContentTable(MessageDescriptor table, string contentFolder, Diagnostics diagnostics)
    {
        _source = new TableSource(contentFolder, $"{ContentTables.Folder}/{table.Name}.csv");
        Message = (IMessage)Activator.CreateInstance(table.ClrType)!;
        var data = table.Fields.InFieldNumberOrder()[0];
        _row = data.MessageType;
        Rows = (IList)data.Accessor.GetValue(Message);
        if (_source.Exists)
            ReadRows(diagnostics);
    }

    public string Name => Message.Descriptor.Name;

    /// <summary>The table as the game loads it.</summary>
    public IMessage Message { get; }

    public IList Rows { get; }

    /// <summary>Whether the file has nothing in this cell, not even a 0.</summary>
    public bool IsEmpty(int row, FieldDescriptor column) => _empty.Contains((row, column));

    public FieldDescriptor? FindColumn(string name) => _row.FindFieldByName(name);

    /// <summary>Reports an error at a cell; at the start of the row if the file lacks the column.</summary>
    public void Error(Diagnostics diagnostics, int row, FieldDescriptor column, string text) =>
        _source.Error(diagnostics, row + 1, Math.Max(0, Array.IndexOf(_columns, column)), text);

    /// <summary>Reports an error of the table as a whole.</summary>
    public void Error(Diagnostics diagnostics, string text) => _source.Error(diagnostics, 0, 0, text);

    private void ReadRows(Diagnostics diagnostics)
    {
        if (_source.HasOpenQuote(diagnostics))
            return;
        int row = 0;
        foreach (string[] cells in _source.Read())
        {
            int garbled = Array.FindIndex(cells, cell => cell.Contains('\uFFFD'));
            if (garbled >= 0)
            {
                _source.Error(diagnostics, row, garbled, "the file is not saved as UTF-8");
                return;
            }
            if (row > 0)
                ReadRow(row, cells, diagnostics);
            else if (!ReadColumns(cells, diagnostics))
                return;
            row++;
        }
    }

    private bool ReadColumns(string[] names, Diagnostics diagnostics)
    {
        _columns = Array.ConvertAll(names, FindColumn);
        for (int i = 0; i < names.Length; i++)
        {
            if (_columns[i] != null && Array.IndexOf(_columns, _columns[i]) == i)
                continue;
            string mistake =
                names.Length == 1 ? "the cells are not separated by commas"
                : _columns[i] == null ? $"{Name} has no column '{names[i]}'"
                : $"the column '{names[i]}' stands here twice";
            _source.Error(diagnostics, 0, i, mistake);
            return false;
        }
        return true;
    }

    private void ReadRow(int row, string[] cells, Diagnostics diagnostics)
    {
        if (cells.Length != _columns.Length)
        {
            _source.Error(diagnostics, row, 0, $"the row has {cells.Length} cells for {_columns.Length} columns");
            return;
        }

        var record = (IMessage)Activator.CreateInstance(_row.ClrType)!;
        for (int i = 0; i < cells.Length; i++)
        {
            var column = _columns[i]!;
            if (cells[i].Length == 0)
                _empty.Add((Rows.Count, column));
            else if (column.FieldType == FieldType.String)
                column.Accessor.SetValue(record, cells[i]);
            else if (int.TryParse(cells[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
                column.Accessor.SetValue(record, number);
            else
                _source.Error(diagnostics, row, i, $"{column.Name} is '{cells[i]}', not a whole number that fits");
        }
        Rows.Add(record);
    }
}
