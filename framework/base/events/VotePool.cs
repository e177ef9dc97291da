/*
 * Pools votes; a returned vote loses its context, target and id before it is reused.
 */
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

public class VotePool : ObjectPool<Vote, VoteAllocator>;

public class VoteAllocator : IPoolObjectAllocator<Vote>
{
    public Vote Alloc() => new();

    public void Reset(Vote obj)
    {
        obj.Context = null;
        obj.Target = null;
        obj.VoteId = 0;
    }
}
