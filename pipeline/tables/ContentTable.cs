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

    public FieldDescriptor? FindColumn(string name) => _row.FindFieldByName(name);

    /// <summary>Reports an error at a cell; at the start of the row if the file lacks the column.</summary>
    public void Error(Diagnostics diagnostics, int row, FieldDescriptor column, string text) =>
        _source.Error(diagnostics, row + 1, Math.Max(0, Array.IndexOf(_columns, column)), text);

    /// <summary>Reports an error of the table as a whole.</summary>
    public void Error(Diagnostics diagnostics, string text) => _source.Error(diagnostics, 0, 0, text);

    private void ReadRows(Diagnostics diagnostics)
    {
        using var reader = _source.Read();
        foreach (var cells in reader)
        {
            string[] texts = new string[cells.ColCount];
            for (int i = 0; i < texts.Length; i++)
                texts[i] = cells[i].ToString();

            int garbled = Array.FindIndex(texts, text => text.Contains('\uFFFD'));
            if (garbled >= 0)
            {
                _source.Error(diagnostics, cells.RowIndex, garbled, "the file is not saved as UTF-8");
                return;
            }
            if (cells.RowIndex > 0)
                ReadRow(cells.RowIndex, texts, diagnostics);
            else if (!ReadColumns(texts, diagnostics))
                return;
        }
    }

    private bool ReadColumns(string[] names, Diagnostics diagnostics)
    {
        _columns = new FieldDescriptor?[names.Length];
        for (int i = 0; i < names.Length; i++)
        {
            var column = FindColumn(names[i]);
            if (column == null)
                _source.Error(diagnostics, 0, i, $"{Name} has no column '{names[i]}'");
            else if (_columns.Contains(column))
                _source.Error(diagnostics, 0, i, $"the column '{names[i]}' stands here twice");
            _columns[i] = column;
        }
        return !_columns.Contains(null);
    }

    private void ReadRow(int row, string[] cells, Diagnostics diagnostics)
    {
        if (cells.Length != _columns.Length)
            _source.Error(diagnostics, row, 0, $"the row has {cells.Length} cells for {_columns.Length} columns");

        var record = (IMessage)Activator.CreateInstance(_row.ClrType)!;
        for (int i = 0; i < Math.Min(cells.Length, _columns.Length); i++)
        {
            if (_columns[i] is not { } column || cells[i].Length == 0)
                continue;
            if (column.FieldType == FieldType.String)
                column.Accessor.SetValue(record, cells[i]);
            else if (int.TryParse(cells[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
                column.Accessor.SetValue(record, number);
            else
                _source.Error(diagnostics, row, i, $"{column.Name} is '{cells[i]}', not a whole number that fits");
        }
        Rows.Add(record);
    }
}
