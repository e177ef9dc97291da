/*
 * Keeps idle objects in a PoolStack and hands them out again. Shared builds one pool per type on
 * first use and fills it with InitSize objects. When the stack is empty, Get creates a new object,
 * and Return accepts it later, so the pool can grow.
 */
using Ostrel.Core.Loggers;

namespace Ostrel.Core.ObjectPools;

/// <summary>
/// Pools objects with a parameterless constructor. Those that need resetting implement <see cref="IPoolObjectResetable"/>.
/// </summary>
public class ObjectPool<TClass> : ObjectPool, IObjectPool<TClass>
    where TClass : class, new()
{
    private static ObjectPool<TClass>? _shared;
    private static object? _sharedLock;

    private readonly PoolStack<TClass> _objects = new();

    public static ObjectPool<TClass> Shared =>
        LazyInitializer.EnsureInitialized(
            ref _shared,
            ref _sharedLock,
            static () =>
            {
                var pool = new ObjectPool<TClass>();
                pool.Initialize();
                return pool;
            }
        );

    protected override void OnInitialize()
    {
        for (int i = 0; i < InitSize; i++)
            _objects.Push(new TClass());
    }

    public virtual TClass Get() => _objects.Pop() ?? new TClass();

    public virtual void Return(TClass obj)
    {
        // PoolStack runs the reset only if the object was not already in the stack, so a repeated
        // return does not reset it.
        if (obj is null)
            Logger.Error(PoolLogTag, "Return object cannot be null.");
        else
            _objects.Push(obj, static o => (o as IPoolObjectResetable)?.Reset());
    }
}
