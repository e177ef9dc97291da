/*
 * Declares how game code reports a named event with string values.
 */
namespace Game.Core.EventLog;

public interface IEventLogController
{
    void SendEvent(string eventName, IReadOnlyDictionary<string, string> eventValues);
}
