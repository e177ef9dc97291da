/*
 * Leaves creating and resetting to an allocator, so it can pool classes that know nothing about
 * pools. Shared is built once for each pair of class and allocator and filled before anyone
 * receives it. Get falls back to the allocator when no idle object is left.
 */
using Ostrel.Core.Loggers;

namespace Ostrel.Core.ObjectPools;

/// <summary>Pools objects that an allocator creates and resets.</summary>
public class ObjectPool<TClass, TAllocator> : ObjectPool, IObjectPool<TClass>
    where TClass : class
    where TAllocator : IPoolObjectAllocator<TClass>, new()
{
    private static ObjectPool<TClass, TAllocator>? _shared;
    private static object? _sharedLock;

    private readonly PoolStack<TClass> _objects = new();
    private readonly TAllocator _allocator = new();

    public static ObjectPool<TClass, TAllocator> Shared =>
        LazyInitializer.EnsureInitialized(
            ref _shared,
            ref _sharedLock,
            static () =>
            {
                var pool = new ObjectPool<TClass, TAllocator>();
                pool.Initialize();
                return pool;
            }
        );

    protected override void OnInitialize()
    {
        for (int i = 0; i < InitSize; i++)
            _objects.Push(_allocator.Alloc());
    }

    public virtual TClass Get() => _objects.Pop() ?? _allocator.Alloc();

    public virtual void Return(TClass obj)
    {
        if (obj is null)
        {
            Logger.Error(PoolLogTag, "Return object cannot be null.");
            return;
        }
        // Resetting before the push keeps other threads from getting an uncleared object. It also
        // runs for an object that the stack then ignores as a duplicate.
        _allocator.Reset(obj);
        _objects.Push(obj);
    }
}
