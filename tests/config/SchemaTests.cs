/*
 * Checks by reflection that each generated row type and its table keep the naming and numbering
 * the game's reader relies on.
 */
using Google.Protobuf;
using Google.Protobuf.Reflection;
using XlsxConvert.Auto.Indexers;

namespace Tests.Config;

public sealed class SchemaTests
{
    /// <summary>A column's number is its place in the table, and the game reads numbers and texts, nothing else.</summary>
    [Fact]
    public void Columns_are_numbered_in_order()
    {
        var rows = typeof(XlsxRecordIndexes).Assembly.GetExportedTypes().Where(type => type.Name.EndsWith("_Record")).ToList();
        // The exact count keeps the loop from passing on an empty or partial list; it changes when
        // a table is added or removed.
        Assert.Equal(77, rows.Count);
        foreach (var type in rows)
        {
            var row = ((IMessage)Activator.CreateInstance(type)!).Descriptor;
            var columns = row.Fields.InDeclarationOrder();
            Assert.Equal(Enumerable.Range(1, columns.Count), columns.Select(column => column.FieldNumber));
            Assert.All(columns, column => Assert.True(column is { FieldType: FieldType.Int32 or FieldType.String, IsRepeated: false }));

            // The file's second message is the table, whose single repeated field holds the rows.
            // A table A_B thus needs the row A_B_Record, the file A_B.proto and the namespace
            // XlsxConvert.Auto.A.
            var table = row.File.MessageTypes[1];
            Assert.Equal((table.Name + "_Record", table.Name + ".proto"), (row.Name, row.File.Name));
            Assert.Equal($"XlsxConvert.Auto.{table.Name.Split('_')[0]}", type.Namespace);
            var data = Assert.Single(table.Fields.InDeclarationOrder());
            Assert.Equal(("data", 1, true, row), (data.Name, data.FieldNumber, data.IsRepeated, data.MessageType));
        }
    }
}
