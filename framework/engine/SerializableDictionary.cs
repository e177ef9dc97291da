namespace Ostrel.Core.Utils;

/// <summary>A dictionary that converts itself to and from two parallel lists, for serializers that cannot store dictionaries.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>
    where TKey : notnull
{
    public SerializableDictionary() { }

    public SerializableDictionary(IDictionary<TKey, TValue> other)
        : base(other) { }

    public List<TKey> SerializedKeys { get; set; } = [];
    public List<TValue> SerializedValues { get; set; } = [];

    public void OnBeforeSerialize() => (SerializedKeys, SerializedValues) = ([.. Keys], [.. Values]);

    /// <summary>Rebuilds the dictionary from the lists, ignoring the surplus of the longer one. A repeated key throws.</summary>
    public void OnAfterDeserialize()
    {
        Clear();
        foreach (var (key, value) in SerializedKeys.Zip(SerializedValues))
            Add(key, value);
    }
}
