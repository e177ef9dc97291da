namespace Hotfix.Game.Entities;

/// <summary>
/// A bag of values by property id, with a separate map for each type of value. Ints and longs are masked in memory against cheat tools.
/// </summary>
public abstract class PropertyComponent
{
    private static readonly long _mask = new Random().NextInt64();

    private Dictionary<int, bool> _booleanProperties = [];
    private Dictionary<int, int> _intProperties = [];
    private Dictionary<int, long> _longProperties = [];
    private Dictionary<int, string> _stringProperties = [];

    public bool HasBooleanProperty(int propId) => _booleanProperties.ContainsKey(propId);

    public bool GetBooleanProperty(int propId, bool defaultValue = false) => _booleanProperties.GetValueOrDefault(propId, defaultValue);

    public void SetBooleanProperty(int propId, bool value) => _booleanProperties[propId] = value;

    public bool HasIntProperty(int propId) => _intProperties.ContainsKey(propId);

    public int GetIntProperty(int propId, int defaultValue = 0) =>
        _intProperties.TryGetValue(propId, out int value) ? value ^ (int)_mask : defaultValue;

    public void SetIntProperty(int propId, int value) => _intProperties[propId] = value ^ (int)_mask;

    public bool HasLongProperty(int propId) => _longProperties.ContainsKey(propId);

    public long GetLongProperty(int propId, long defaultValue = 0) =>
        _longProperties.TryGetValue(propId, out long value) ? value ^ _mask : defaultValue;

    public void SetLongProperty(int propId, long value) => _longProperties[propId] = value ^ _mask;

    public bool HasStringProperty(int propId) => _stringProperties.ContainsKey(propId);

    public string GetStringProperty(int propId, string defaultValue = "") => _stringProperties.GetValueOrDefault(propId, defaultValue);

    public void SetStringProperty(int propId, string value) => _stringProperties[propId] = value;

    /// <summary>Returns a shallow copy with its own property values. No constructor runs, so the copy uses up no id.</summary>
    protected PropertyComponent CloneWithProperties()
    {
        var copy = (PropertyComponent)MemberwiseClone();
        copy._booleanProperties = new(_booleanProperties);
        copy._intProperties = new(_intProperties);
        copy._longProperties = new(_longProperties);
        copy._stringProperties = new(_stringProperties);
        return copy;
    }
}
