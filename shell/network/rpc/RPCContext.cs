namespace Game.Network;

/// <summary>String properties that the stages of a call pass on to each other.</summary>
public abstract class RPCContext
{
    /// <summary>The property that is appended to the address and names the call in the log.</summary>
    public const int Command = 1;

    private readonly Dictionary<int, string> _stringProperties = [];

    public bool HasStringProperty(int propId) => _stringProperties.ContainsKey(propId);

    public string GetStringProperty(int propId, string defaultValue) => _stringProperties.GetValueOrDefault(propId, defaultValue);

    public void SetStringProperty(int propId, string value) => _stringProperties[propId] = value;
}
