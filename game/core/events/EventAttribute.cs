namespace Hotfix.Engine.Base.Components;

/// <summary>
/// Binds a public method of a module or view to an event for the lifetime of its object. The method takes an <see cref="IEvent"/> and may
/// return a task, whose failure is logged.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class EventAttribute : Attribute
{
    private readonly int _eventId;

    public EventAttribute(EventIdDef eventId) => _eventId = (int)eventId;

    public EventAttribute(SysEventIdDef eventId) => _eventId = (int)eventId;

    public int GetEventId() => _eventId;
}
