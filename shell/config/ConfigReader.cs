/*
 * Finds typed rows by the values of their key columns. Load stores a ConfigTable for each row
 * type, and the lookups with one to three keys pass through GetRecordIndexes to ConfigTable.Find,
 * which gives row positions; GetAt or TraverseByIndexes then turns these into rows. GetRecord logs
 * a miss as an error, while TryGetRecord and TraverseRecords stay silent. Reading a type that was
 * not loaded throws ConfigNotLoadedException; IsLoaded tells beforehand.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Ostrel.Core.Base;
using Ostrel.Core.Loggers;
using XlsxConvert.Auto.Indexers;

namespace Game.Config;

/// <summary>Holds the tables. It is filled once at start-up and is read-only afterwards.</summary>
public class ConfigReader : BaseObject, IConfigReader
{
    public static readonly LogTag ConfigLogTag = new("ConfigLoader");

    /// <summary>
    /// Keyed by the row type, which is the T of the methods below, not by the type that contains
    /// the rows.
    /// </summary>
    private readonly Dictionary<Type, ConfigTable> _tables = [];

    protected override void OnCreate() { }

    /// <summary>
    /// Afterwards each lookup throws ConfigNotLoadedException.
    /// </summary>
    protected override void OnDestroy() => _tables.Clear();

    /// <summary>Adds a table; one that is already loaded is kept.</summary>
    public void Load(Type rowType, IList rows, XlsxRecordIndexes indexes) => _tables.TryAdd(rowType, new(rowType, rows, indexes));

    public bool IsLoaded<T>() => _tables.ContainsKey(typeof(T));

    public int Length<T>()
        where T : class => Table<T>().Rows<T>().Count;

    /// <summary>
    /// The index runs from 0 to Length - 1; a position outside throws.
    /// </summary>
    public T GetAt<T>(int index)
        where T : class => Table<T>().Rows<T>()[index];

    public T? GetRecord<T>(string key1, ConfigValue value1)
        where T : class => Get<T>([key1], [value1]);

    /// <summary>
    /// The keys must come in the order in which the index names them. With "Scene" 3 and "Level" 7,
    /// Find looks in the index "Scene-Level" for "3-7"; if that lists the positions 12 and 40, the
    /// row at 12 is returned.
    /// </summary>
    public T? GetRecord<T>(string key1, ConfigValue value1, string key2, ConfigValue value2)
        where T : class => Get<T>([key1, key2], [value1, value2]);

    public T? GetRecord<T>(string key1, ConfigValue value1, string key2, ConfigValue value2, string key3, ConfigValue value3)
        where T : class => Get<T>([key1, key2, key3], [value1, value2, value3]);

    /// <summary>
    /// False means that no row has the value. A column without an index still throws
    /// KeyNotFoundException.
    /// </summary>
    public bool TryGetRecord<T>(string key1, ConfigValue value1, [NotNullWhen(true)] out T? record)
        where T : class => TryGet([key1], [value1], out record);

    public bool TryGetRecord<T>(string key1, ConfigValue value1, string key2, ConfigValue value2, [NotNullWhen(true)] out T? record)
        where T : class => TryGet([key1, key2], [value1, value2], out record);

    public bool TryGetRecord<T>(
        string key1,
        ConfigValue value1,
        string key2,
        ConfigValue value2,
        string key3,
        ConfigValue value3,
        [NotNullWhen(true)] out T? record
    )
        where T : class => TryGet([key1, key2, key3], [value1, value2, value3], out record);

    public void TraverseAllRecord<T>(Action<T> traversal)
        where T : class
    {
        foreach (var row in Table<T>().Rows<T>())
            traversal(row);
    }

    /// <summary>
    /// Visits the matches in the order of the index, and none when nothing matches.
    /// </summary>
    public void TraverseRecords<T>(string key1, ConfigValue value1, Action<T> traversal)
        where T : class => Traverse([key1], [value1], traversal);

    public void TraverseRecords<T>(string key1, ConfigValue value1, string key2, ConfigValue value2, Action<T> traversal)
        where T : class => Traverse([key1, key2], [value1, value2], traversal);

    public void TraverseRecords<T>(
        string key1,
        ConfigValue value1,
        string key2,
        ConfigValue value2,
        string key3,
        ConfigValue value3,
        Action<T> traversal
    )
        where T : class => Traverse([key1, key2, key3], [value1, value2, value3], traversal);

    /// <summary>The positions of the rows with these values in these key columns; null when there are none.</summary>
    public IReadOnlyList<int>? GetRecordIndexes<T>(ReadOnlySpan<ConfigValue> keys, ReadOnlySpan<ConfigValue> values) =>
        Table<T>().Find(keys, values);

    /// <summary>Returns the position of the first matching row, or -1.</summary>
    public int GetRecordIndex<T>(ReadOnlySpan<ConfigValue> keys, ReadOnlySpan<ConfigValue> values) =>
        GetRecordIndexes<T>(keys, values) is [var first, ..] ? first : -1;

    /// <summary>
    /// Null, the result of a search without matches, visits nothing, because a comparison with null
    /// is false. The table must be loaded even then.
    /// </summary>
    public void TraverseByIndexes<T>(IReadOnlyList<int>? indexes, Action<T> traversal)
        where T : class
    {
        var rows = Table<T>().Rows<T>();
        for (int i = 0; i < indexes?.Count; i++)
            traversal(rows[indexes[i]]);
    }

    private T? Get<T>(ReadOnlySpan<ConfigValue> keys, ReadOnlySpan<ConfigValue> values)
        where T : class
    {
        if (TryGet<T>(keys, values, out var record))
            return record;
        // Built only after a miss. Spans cannot be zipped, so the keys and values are copied to
        // arrays; the text reads like "Scene: 3, Level: 7".
        string wanted = string.Join(", ", keys.ToArray().Zip(values.ToArray(), (key, value) => $"{key}: {value}"));
        Logger.Error(ConfigLogTag, $"Get config record <{typeof(T).Name}> failed, {wanted}");
        return null;
    }

    private bool TryGet<T>(ReadOnlySpan<ConfigValue> keys, ReadOnlySpan<ConfigValue> values, [NotNullWhen(true)] out T? record)
        where T : class
    {
        // An index of -1 stands for no match and becomes null.
        record = GetRecordIndex<T>(keys, values) is >= 0 and var index ? GetAt<T>(index) : null;
        return record != null;
    }

    private void Traverse<T>(ReadOnlySpan<ConfigValue> keys, ReadOnlySpan<ConfigValue> values, Action<T> traversal)
        where T : class => TraverseByIndexes(GetRecordIndexes<T>(keys, values), traversal);

    private ConfigTable Table<T>() => _tables.GetValueOrDefault(typeof(T)) ?? throw new ConfigNotLoadedException(typeof(T));
}
