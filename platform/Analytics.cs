using System.Text.Json;
using Tazu;

namespace Platform;

/// <summary>Sends events through the platform SDK, whose desktop backend only logs their names.</summary>
public sealed class Analytics : IAnalytics
{
    public void Send(string name, IReadOnlyDictionary<string, string> values) => TazuApi.LogEvent(name, JsonSerializer.Serialize(values));
}
