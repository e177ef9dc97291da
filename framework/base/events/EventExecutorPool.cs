/*
 * Pools the executors that EventDispatcher uses for registrations; the allocator leaves clearing
 * to the executor's own Reset.
 */
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

public class EventExecutorPool : ObjectPool<EventExecutor, EventExecutorAllocator>;

public class EventExecutorAllocator : IPoolObjectAllocator<EventExecutor>
{
    public EventExecutor Alloc() => new();

    public void Reset(EventExecutor obj) => obj.Reset();
}
