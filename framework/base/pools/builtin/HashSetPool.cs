/*
 * Pools hash sets, which are created without a preset capacity and emptied on return.
 */
namespace Ostrel.Core.ObjectPools.Builtin;

public class HashSetPool<T> : ObjectPool<HashSet<T>, HashSetAllocator<T>>;

public class HashSetAllocator<T> : IPoolObjectAllocator<HashSet<T>>
{
    public HashSet<T> Alloc() => [];

    public void Reset(HashSet<T> obj) => obj.Clear();
}
