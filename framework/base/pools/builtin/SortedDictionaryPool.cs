/*
 * Pools sorted dictionaries, which are cleared on return; they take no preset length because their
 * entries live in a tree.
 */
namespace Ostrel.Core.ObjectPools.Builtin;

public class SortedDictionaryPool<T1, T2> : ObjectPool<SortedDictionary<T1, T2>, SortedDictionaryAllocator<T1, T2>>
    where T1 : notnull;

public class SortedDictionaryAllocator<T1, T2> : IPoolObjectAllocator<SortedDictionary<T1, T2>>
    where T1 : notnull
{
    public SortedDictionary<T1, T2> Alloc() => [];

    public void Reset(SortedDictionary<T1, T2> obj) => obj.Clear();
}
