using ContentBuild.Tables;
using Google.Protobuf;

namespace ContentBuild.Checks;

/// <summary>Turns broken rules into errors at the cell that breaks them.</summary>
internal sealed class Report(ContentTables tables, Diagnostics diagnostics)
{
    /// <summary>Reports an error at a cell unless the condition holds. The objection completes "Size is '3', but ...".</summary>
    /// <param name="column">The column's name in the table or in the code, where Items_1 is Items1.</param>
    public void Require(bool holds, IMessage row, string column, string objection)
    {
        if (holds)
            return;
        var field = row.Descriptor.Fields.InFieldNumberOrder().First(field => field.Name == column || field.PropertyName == column);
        var table = tables.TableOf(row.Descriptor.Name);
        int position = table.Rows.Cast<IMessage>().TakeWhile(other => !ReferenceEquals(other, row)).Count();
        table.Error(diagnostics, position, field, $"{field.Name} is '{field.Accessor.GetValue(row)}', but {objection}");
    }

    /// <summary>Reports an error for a whole table unless the condition holds, for example when a required row is missing.</summary>
    public void Require<TRow>(bool holds, string need)
        where TRow : IMessage
    {
        if (!holds)
            tables.TableOf(typeof(TRow).Name).Error(diagnostics, need);
    }
}
