/*
 * Pools stacks that start with room for 64 items and are emptied when they are returned.
 */
namespace Ostrel.Core.ObjectPools.Builtin;

public class StackPool<T> : ObjectPool<Stack<T>, StackAllocator<T>>;

public class StackAllocator<T> : IPoolObjectAllocator<Stack<T>>
{
    public const int PresetLength = 64;

    public Stack<T> Alloc() => new(PresetLength);

    public void Reset(Stack<T> obj) => obj.Clear();
}
