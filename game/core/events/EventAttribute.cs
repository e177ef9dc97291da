namespace Hotfix.Engine.Base.Components;

/// <summary>
/// Marks a public method of a module or a view that takes an <see cref="IEvent"/>: it hears of the event while its object lives. It may
/// return a task, whose failure is then logged.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class EventAttribute : Attribute
{
    private readonly int _eventId;

    public EventAttribute(EventIdDef eventId) => _eventId = (int)eventId;

    public EventAttribute(SysEventIdDef eventId) => _eventId = (int)eventId;

    public int GetEventId() => _eventId;
}
