/*
 * Pools string builders with an initial capacity of 1024 characters; setting Length to 0 empties a
 * returned one.
 */
using System.Text;

namespace Ostrel.Core.ObjectPools.Builtin;

public class StringBuilderPool : ObjectPool<StringBuilder, StringBuilderAllocator>;

public class StringBuilderAllocator : IPoolObjectAllocator<StringBuilder>
{
    public const int PresetLength = 1024;

    public StringBuilder Alloc() => new(PresetLength);

    public void Reset(StringBuilder obj) => obj.Length = 0;
}
