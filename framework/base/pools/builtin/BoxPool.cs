/*
 * Pools boxes; a returned box has its value set back to the default.
 */
using Ostrel.Core.Base;

namespace Ostrel.Core.ObjectPools.Builtin;

public class BoxPool<T> : ObjectPool<Box<T>, BoxAllocator<T>>;

public class BoxAllocator<T> : IPoolObjectAllocator<Box<T>>
{
    public Box<T> Alloc() => new();

    public void Reset(Box<T> obj) => obj.Value = default;
}
