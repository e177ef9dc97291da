using System.Runtime.InteropServices;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

/// <summary>The event or vote listeners of a dispatcher, by id.</summary>
internal sealed class ExecutorTable<TExecutor>(IObjectPool<TExecutor> pool)
    where TExecutor : Executor
{
    private readonly Dictionary<int, ExecutorList<TExecutor>> _lists = [];

    public int Count
    {
        get
        {
            int count = 0;
            foreach (var list in _lists.Values)
                count += list.Count;
            return count;
        }
    }

    public void Add(int id, TExecutor executor) =>
        (CollectionsMarshal.GetValueRefOrAddDefault(_lists, id, out _) ??= new(pool)).Add(executor);

    /// <summary>Returns null when no listener was ever added for this id.</summary>
    public ExecutorList<TExecutor>? Find(int id) => _lists.GetValueOrDefault(id);

    /// <summary>Stops a registration and returns it; null when the handle is unknown or already stopped.</summary>
    public TExecutor? Stop(uint handle)
    {
        foreach (var list in _lists.Values)
            if (list.Find(handle) is { } executor)
            {
                if (executor.Stopped)
                    return null;
                executor.Stop();
                return executor;
            }
        return null;
    }

    /// <summary>A running dispatch continues with the list that it holds.</summary>
    public void Clear() => _lists.Clear();
}
