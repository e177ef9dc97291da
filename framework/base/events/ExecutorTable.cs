using System.Runtime.InteropServices;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

/// <summary>The registrations of events, or of votes, by the number that they listen to.</summary>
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

    /// <summary>Null when nobody ever listened to this number.</summary>
    public ExecutorList<TExecutor>? Find(int id) => _lists.GetValueOrDefault(id);

    /// <summary>The registration that this call stopped; null for an unknown handle and for one that was stopped before.</summary>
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

    /// <summary>A dispatch that is under way goes on with the list that it holds.</summary>
    public void Clear() => _lists.Clear();
}
