using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

/// <summary>The registrations for one number, in the order in which they came.</summary>
internal sealed class ExecutorList<TExecutor>(IObjectPool<TExecutor> pool)
    where TExecutor : Executor
{
    private readonly List<TExecutor> _executors = [];
    private int _dispatches;

    public int Count => _executors.Count;
    public TExecutor this[int index] => _executors[index];

    /// <summary>Also purges: an event that is rarely dispatched would otherwise keep every listener that it ever had.</summary>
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
        // A dispatch from inside a listener must not move what the outer one still has to walk.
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
