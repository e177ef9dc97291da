namespace Ostrel.Core.ObjectPools;

/// <summary>Creates the objects of a pool and resets those that are returned.</summary>
public interface IPoolObjectAllocator<T>
{
    T Alloc();
    void Reset(T obj);
}
