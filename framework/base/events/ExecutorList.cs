using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

/// <summary>The listeners registered for one id, in order of registration.</summary>
internal sealed class ExecutorList<TExecutor>(IObjectPool<TExecutor> pool)
    where TExecutor : Executor
{
    private readonly List<TExecutor> _executors = [];
    private int _dispatches;

    public int Count => _executors.Count;
    public TExecutor this[int index] => _executors[index];

    /// <summary>Also purges stopped listeners, which would otherwise pile up for an event that is rarely dispatched.</summary>
    public void Add(TExecutor executor)
    {
        if (_dispatches == 0)
            Purge();
        _executors.Add(executor);
    }

    public TExecutor? Find(uint handle)
    {
        foreach (var executor in _executors)
            if (executor.Handle == handle)
                return executor;
        return null;
    }

    /// <summary>Every call needs its <see cref="EndDispatch"/>.</summary>
    public void BeginDispatch()
    {
        // A nested dispatch must not remove entries from the list that the outer dispatch is iterating.
        if (_dispatches++ == 0)
            Purge();
        foreach (var executor in _executors)
            executor.Activate();
    }

    public void EndDispatch() => _dispatches--;

    private void Purge()
    {
        for (int i = _executors.Count - 1; i >= 0; i--)
            if (_executors[i] is { Stopped: true } executor)
            {
                _executors.RemoveAt(i);
                pool.Return(executor);
            }
    }
}
