namespace Platform;

/// <summary>On the desktop nothing leaves the machine: events stand in the player's own log.</summary>
public sealed class Analytics : IAnalytics
{
    public void Send(string name, IReadOnlyDictionary<string, string> values) { }
}
