/*
 * Pools lists that start with room for 64 items and are cleared on return.
 */
namespace Ostrel.Core.ObjectPools.Builtin;

public class ListPool<T> : ObjectPool<List<T>, ListAllocator<T>>;

public class ListAllocator<T> : IPoolObjectAllocator<List<T>>
{
    public const int PresetLength = 64;

    public List<T> Alloc() => new(PresetLength);

    public void Reset(List<T> obj) => obj.Clear();
}
