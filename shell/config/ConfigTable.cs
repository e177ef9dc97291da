using System.Collections;
using Google.Protobuf.Collections;
using XlsxConvert.Auto.Indexers;

namespace Game.Config;

/// <summary>The rows of one table, and where to find them by the values of its key columns.</summary>
internal sealed class ConfigTable(Type rowType, IList rows, XlsxRecordIndexes indexes)
{
    /// <summary>The indexes by key, each built at its first use, because most keys are never looked up.</summary>
    private readonly Dictionary<string, Dictionary<string, RepeatedField<int>>> _indexes = [];

    public RepeatedField<T> Rows<T>() => (RepeatedField<T>)rows;

    /// <summary>The positions of the rows, in the order in which the index lists them; null when no row has these values.</summary>
    public RepeatedField<int>? Find(ReadOnlySpan<ConfigValue> columns, ReadOnlySpan<ConfigValue> values)
    {
        Span<char> buffer = stackalloc char[128];
        var key = Join(columns, buffer);
        if (!_indexes.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var index))
            index = MakeIndex(key.ToString());
        return index.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(Join(values, buffer), out var positions) ? positions : null;
    }

    private Dictionary<string, RepeatedField<int>> MakeIndex(string key)
    {
        if (!indexes.Values.TryGetValue(key, out var group))
            throw new KeyNotFoundException($"No key defined in sheet: {key}, sheet name: {rowType.Name}");
        var index = new Dictionary<string, RepeatedField<int>>(group.Values.Count);
        foreach (var (value, positions) in group.Values)
            index.Add(value, positions.Values);
        return _indexes[key] = index;
    }

    /// <summary>Joins the parts with "-", as in "Scene-Level" and "3-7", without allocating a string.</summary>
    private static ReadOnlySpan<char> Join(ReadOnlySpan<ConfigValue> parts, Span<char> buffer)
    {
        int length = 0;
        foreach (var part in parts)
        {
            if (length + part.MaxLength >= buffer.Length)
                return string.Join('-', parts.ToArray());
            length += part.CopyTo(buffer[length..]);
            buffer[length++] = '-';
        }
        return buffer[..(length - 1)];
    }
}
