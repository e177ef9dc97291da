namespace Hotfix.Engine.Base.Components;

/// <summary>Marks a public method of a module or a view that takes an <see cref="IVote"/> and answers it with a bool.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class VoteAttribute : Attribute
{
    private readonly int _eventId;

    public VoteAttribute(EventIdDef eventId) => _eventId = (int)eventId;

    public VoteAttribute(SysEventIdDef eventId) => _eventId = (int)eventId;

    public int GetEventId() => _eventId;
}
