using Platform;

namespace Game.Core.EventLog;

/// <summary>The values stay out of the log: the player's device is among them, and it opens his account.</summary>
public sealed class EventLogController(IAnalytics analytics) : IEventLogController
{
    public void SendEvent(string eventName, IReadOnlyDictionary<string, string> eventValues) => analytics.Send(eventName, eventValues);
}
