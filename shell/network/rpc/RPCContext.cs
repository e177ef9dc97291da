namespace Game.Network;

/// <summary>Texts that the stages of a call hand on to each other.</summary>
public abstract class RPCContext
{
    /// <summary>What is asked for: a part of the address, and the call's name in the log.</summary>
    public const int Command = 1;

    private readonly Dictionary<int, string> _stringProperties = [];

    public bool HasStringProperty(int propId) => _stringProperties.ContainsKey(propId);

    public string GetStringProperty(int propId, string defaultValue) => _stringProperties.GetValueOrDefault(propId, defaultValue);

    public void SetStringProperty(int propId, string value) => _stringProperties[propId] = value;
}
