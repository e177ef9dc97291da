/*
 * Pools vote executors, each cleared by its own Reset before it becomes available again.
 */
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

public class VoteExecutorPool : ObjectPool<VoteExecutor, VoteExecutorAllocator>;

public class VoteExecutorAllocator : IPoolObjectAllocator<VoteExecutor>
{
    public VoteExecutor Alloc() => new();

    public void Reset(VoteExecutor obj) => obj.Reset();
}
