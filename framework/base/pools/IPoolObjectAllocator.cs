namespace Ostrel.Core.ObjectPools;

/// <summary>Makes the objects of a pool and cleans those that come back.</summary>
public interface IPoolObjectAllocator<T>
{
    T Alloc();
    void Reset(T obj);
}
