using System.Diagnostics.CodeAnalysis;

namespace Game.Config;

/// <summary>
/// The rows of all tables, by their type. A look-up names one to three key columns, in the order of the table's key, and their values.
/// A key that the table does not have is an error, a value without a row is not.
/// </summary>
public interface IConfigReader
{
    int Length<T>()
        where T : class;
    T GetAt<T>(int index)
        where T : class;

    /// <summary>Returns the first matching row. Logs an error and returns null when there is none.</summary>
    T? GetRecord<T>(string key1, ConfigValue value1)
        where T : class;
    T? GetRecord<T>(string key1, ConfigValue value1, string key2, ConfigValue value2)
        where T : class;
    T? GetRecord<T>(string key1, ConfigValue value1, string key2, ConfigValue value2, string key3, ConfigValue value3)
        where T : class;

    /// <summary>Looks up a row that may be missing, without logging.</summary>
    bool TryGetRecord<T>(string key1, ConfigValue value1, [NotNullWhen(true)] out T? record)
        where T : class;
    bool TryGetRecord<T>(string key1, ConfigValue value1, string key2, ConfigValue value2, [NotNullWhen(true)] out T? record)
        where T : class;
    bool TryGetRecord<T>(
        string key1,
        ConfigValue value1,
        string key2,
        ConfigValue value2,
        string key3,
        ConfigValue value3,
        [NotNullWhen(true)] out T? record
    )
        where T : class;

    void TraverseAllRecord<T>(Action<T> traversal)
        where T : class;
    void TraverseRecords<T>(string key1, ConfigValue value1, Action<T> traversal)
        where T : class;
    void TraverseRecords<T>(string key1, ConfigValue value1, string key2, ConfigValue value2, Action<T> traversal)
        where T : class;
    void TraverseRecords<T>(
        string key1,
        ConfigValue value1,
        string key2,
        ConfigValue value2,
        string key3,
        ConfigValue value3,
        Action<T> traversal
    )
        where T : class;
}
