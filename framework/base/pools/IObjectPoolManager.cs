namespace Ostrel.Core.ObjectPools;

public interface IObjectPoolManager
{
    T Get<T>()
        where T : class, new();
    void Return<T>(T obj)
        where T : class, new();

    /// <summary>Keeps the object only where a pool for its type exists.</summary>
    void TryReturn<T>(T obj)
        where T : class;

    IObjectPool<T> GetObjectPool<T>()
        where T : class, new();
    IObjectPool<TClass> GetObjectPool<TClass, TAllocator>()
        where TClass : class
        where TAllocator : IPoolObjectAllocator<TClass>, new();
}
