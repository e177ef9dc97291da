namespace Ostrel.Core.Events;

/// <summary>Valid only while its listener is called; it is used again afterwards.</summary>
public interface IEvent
{
    int GetEventID();
    object? GetContext();
    IEventDispatcher? GetEventTarget();
}
