using GameEngine;

namespace Platform;

/// <summary>Sends nothing. The log tells what happened, but not the values: the player's name and device are among them.</summary>
public sealed class Analytics : IAnalytics
{
    public void Send(string name, IReadOnlyDictionary<string, string> values) =>
        EngineLog.Message($"Analytics: {name} ({string.Join(", ", values.Keys)})");
}
