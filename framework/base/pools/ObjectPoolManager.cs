/*
 * Finds or creates the pool for a type. Get, Return and both GetObjectPool methods go through
 * Find, which looks the pool up by object type alone; the allocator is not part of the key. One
 * lock guards the dictionary, while each pool does its own locking.
 */
using Ostrel.Core.Singletons;

namespace Ostrel.Core.ObjectPools;

/// <summary>One pool for each type, apart from the shared pools. The first request for a type decides how its objects are made.</summary>
public class ObjectPoolManager : Singleton<ObjectPoolManager>, IObjectPoolManager
{
    private readonly Dictionary<Type, ObjectPool> _pools = new(256);
    private readonly Lock _lock = new();

    public static ObjectPoolManager Shared => Instance();

    protected override void OnCreate() { }

    public T Get<T>()
        where T : class, new() => GetObjectPool<T>().Get();

    public void Return<T>(T obj)
        where T : class, new() => GetObjectPool<T>().Return(obj);

    public void TryReturn<T>(T obj)
        where T : class
    {
        ObjectPool? pool;
        // The lock covers only the lookup; the object is reset and stored outside it.
        lock (_lock)
            _pools.TryGetValue(typeof(T), out pool);
        (pool as IObjectPool<T>)?.Return(obj);
    }

    public IObjectPool<T> GetObjectPool<T>()
        where T : class, new() => Find<T>(static () => new ObjectPool<T>());

    public IObjectPool<TClass> GetObjectPool<TClass, TAllocator>()
        where TClass : class
        where TAllocator : IPoolObjectAllocator<TClass>, new() => Find<TClass>(static () => new ObjectPool<TClass, TAllocator>());

    private IObjectPool<T> Find<T>(Func<ObjectPool> make)
    {
        lock (_lock)
        {
            if (!_pools.TryGetValue(typeof(T), out var pool))
            {
                // The pool is filled before it is added, so if a constructor throws, no entry
                // remains and the next request tries again.
                pool = make();
                pool.Initialize();
                _pools.Add(typeof(T), pool);
            }
            return (IObjectPool<T>)pool;
        }
    }
}
