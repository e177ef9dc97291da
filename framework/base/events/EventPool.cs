/*
 * Pools events so that dispatches can reuse them; the allocator's Reset drops context and target,
 * keeping neither in memory.
 */
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

public class EventPool : ObjectPool<Event, EventAllocator>;

public class EventAllocator : IPoolObjectAllocator<Event>
{
    public Event Alloc() => new();

    public void Reset(Event obj)
    {
        obj.Context = null;
        obj.Target = null;
        obj.EventId = 0;
    }
}
