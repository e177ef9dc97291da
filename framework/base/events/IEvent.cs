namespace Ostrel.Core.Events;

/// <summary>An event object is pooled, so it is valid only during the listener's call.</summary>
public interface IEvent
{
    int GetEventID();
    object? GetContext();
    IEventDispatcher? GetEventTarget();
}
