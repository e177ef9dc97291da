using ContentBuild.Tables;
using Google.Protobuf;

namespace ContentBuild.Checks;

/// <summary>Turns broken rules into errors at the cell that breaks them.</summary>
internal sealed class Report(ContentTables tables, Diagnostics diagnostics)
{
    /// <summary>Requires something of a cell; the objection completes "Size is '3', but ...".</summary>
    /// <param name="column">Its name in the table or in the code, where Items_1 is Items1.</param>
    public void Require(bool holds, IMessage row, string column, string objection)
    {
        if (holds)
            return;
        var field = row.Descriptor.Fields.InFieldNumberOrder().First(field => field.Name == column || field.PropertyName == column);
        var table = tables.TableOf(row.Descriptor.Name);
        var position = table.Rows.Cast<IMessage>().TakeWhile(other => !ReferenceEquals(other, row)).Count();
        table.Error(diagnostics, position, field, $"{field.Name} is '{field.Accessor.GetValue(row)}', but {objection}");
    }

    /// <summary>Requires something of a whole table, such as a row that the game looks up by itself.</summary>
    public void Require<TRow>(bool holds, string need)
        where TRow : IMessage
    {
        if (!holds)
            tables.TableOf(typeof(TRow).Name).Error(diagnostics, need);
    }
}
