/*
 * Carries the id, context and dispatcher of one event to its listeners. EventDispatcher fills a
 * pooled instance for each dispatch that finds a listener list.
 */
using Ostrel.Core.Base;

namespace Ostrel.Core.Events;

public class Event : BaseObject, IEvent
{
    public int EventId;
    public EventDispatcher? Target;
    public object? Context;

    public int GetEventID() => EventId;

    public object? GetContext() => Context;

    public IEventDispatcher? GetEventTarget() => Target;

    protected override void OnCreate() { }

    protected override void OnDestroy() => Target = null;
}
