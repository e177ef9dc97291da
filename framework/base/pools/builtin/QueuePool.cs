/*
 * Pools queues that start with room for 64 items and are emptied when they are returned.
 */
namespace Ostrel.Core.ObjectPools.Builtin;

public class QueuePool<T> : ObjectPool<Queue<T>, QueueAllocator<T>>;

public class QueueAllocator<T> : IPoolObjectAllocator<Queue<T>>
{
    public const int PresetLength = 64;

    public Queue<T> Alloc() => new(PresetLength);

    public void Reset(Queue<T> obj) => obj.Clear();
}
