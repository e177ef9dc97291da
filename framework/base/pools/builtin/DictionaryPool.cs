/*
 * Pools dictionaries created with room for 64 entries; clearing a returned one keeps its capacity
 * for the next user.
 */
namespace Ostrel.Core.ObjectPools.Builtin;

public class DictionaryPool<T1, T2> : ObjectPool<Dictionary<T1, T2>, DictionaryAllocator<T1, T2>>
    where T1 : notnull;

public class DictionaryAllocator<T1, T2> : IPoolObjectAllocator<Dictionary<T1, T2>>
    where T1 : notnull
{
    public const int PresetLength = 64;

    public Dictionary<T1, T2> Alloc() => new(PresetLength);

    public void Reset(Dictionary<T1, T2> obj) => obj.Clear();
}
