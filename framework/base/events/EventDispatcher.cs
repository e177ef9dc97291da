/*
 * Calls registered listeners when an event or vote is dispatched by id. Adding a listener fills a
 * pooled executor and files it in the table for events or votes; removing one only marks its
 * executor as stopped, and the executor list purges it later. A dispatch brackets its loop with
 * BeginDispatch and EndDispatch, which lets listeners add, remove or dispatch while it runs.
 * Delegates are wrapped in pooled listener objects, so both kinds of listener take the same path.
 */
using Ostrel.Core.Components;
using Ostrel.Core.Loggers;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

public class EventDispatcher : Component, IEventDispatcher
{
    public static readonly LogTag EventLogTag = new("EventDispatcher");

    private readonly ExecutorTable<EventExecutor> _events = new(EventExecutorPool.Shared);
    private readonly ExecutorTable<VoteExecutor> _votes = new(VoteExecutorPool.Shared);
    /// <summary>
    /// Shared by events and votes, so a handle matches at most one table. If an event listener gets
    /// 1 and a vote listener 2, RemoveEventListener(2) finds nothing. Starts at 1 because 0 is the
    /// handle of a reset executor.
    /// </summary>
    private uint _index = 1;

    protected override void OnCreate() { }

    protected override void OnDestroy() => RemoveAllListeners();

    public uint AddEventListener(IEventListener listener, int eventId)
    {
        // Checked before the pool is used, so a null listener takes no executor and no handle.
        ArgumentNullException.ThrowIfNull(listener);
        var executor = EventExecutorPool.Shared.Get();
        executor.Listener = listener;
        executor.EventId = eventId;
        executor.Handle = _index++;
        _events.Add(eventId, executor);
        return executor.Handle;
    }

    public uint AddEventListener(Action<IEvent> listener, int eventId)
    {
        ArgumentNullException.ThrowIfNull(listener);
        var wrapper = ObjectPool<DelegateEventListener>.Shared.Get();
        wrapper.Action = listener;
        return AddEventListener(wrapper, eventId);
    }

    public void RemoveEventListener(uint handle)
    {
        // Stop returns null for an unknown or already stopped handle, so a second removal cannot
        // return the same wrapper to the pool twice. The stopped executor may stay in its list,
        // but dispatches skip it and so do not call a wrapper that now serves another
        // registration.
        if (_events.Stop(handle)?.Listener is DelegateEventListener wrapper)
            ObjectPool<DelegateEventListener>.Shared.Return(wrapper);
    }

    public void DispatchEvent(int eventId) => DispatchEvent(eventId, null);

    public void DispatchEvent(int eventId, object? context)
    {
        if (_events.Find(eventId) is not { } executors)
            return;
        // Activates the listeners present now. One added during the loop is appended but not
        // active, so this loop passes over it unless a nested dispatch of the same id activates it
        // first.
        executors.BeginDispatch();
        // Each dispatch takes its own event, so a nested dispatch does not overwrite the one that
        // outer listeners are reading.
        var e = EventPool.Shared.Get();
        e.EventId = eventId;
        e.Context = context;
        e.Target = this;
        // Count is read again on each pass because listeners may append to the list. Stopped is
        // tested just before the call, so a listener removed by an earlier one is not called.
        for (int i = 0; i < executors.Count; i++)
            if (executors[i] is { Activated: true, Stopped: false } executor)
                Execute(executor, e);
        EventPool.Shared.Return(e);
        executors.EndDispatch();
    }

    public uint AddVoteListener(IVoteListener listener, int voteId)
    {
        var executor = VoteExecutorPool.Shared.Get();
        executor.Listener = listener;
        executor.VoteId = voteId;
        executor.Handle = _index++;
        _votes.Add(voteId, executor);
        return executor.Handle;
    }

    public uint AddVoteListener(Func<IVote, bool> voteDelegate, int voteId)
    {
        var wrapper = ObjectPool<DelegateVoteListener>.Shared.Get();
        wrapper.VoteAction = voteDelegate;
        return AddVoteListener(wrapper, voteId);
    }

    public void RemoveVoteListener(uint handle)
    {
        if (_votes.Stop(handle)?.Listener is DelegateVoteListener wrapper)
            ObjectPool<DelegateVoteListener>.Shared.Return(wrapper);
    }

    public bool DispatchVote(int voteId) => DispatchVote(voteId, null);

    public bool DispatchVote(int voteId, object? context)
    {
        // A vote that nobody has ever registered for passes.
        if (_votes.Find(voteId) is not { } executors)
            return true;
        executors.BeginDispatch();
        var vote = VotePool.Shared.Get();
        vote.VoteId = voteId;
        vote.Context = context;
        vote.Target = this;
        bool passed = true;
        // The first listener to return false ends the loop. With results true, false, true, the
        // third listener is not called and the vote fails.
        for (int i = 0; passed && i < executors.Count; i++)
            if (executors[i] is { Activated: true, Stopped: false } executor)
                passed = Execute(executor, vote);
        VotePool.Shared.Return(vote);
        executors.EndDispatch();
        return passed;
    }

    /// <summary>
    /// The handle counter keeps its value, so old handles stay unmatched. After handles 1 to 3 are
    /// cleared, the next listener gets 4, and removing handle 2 does nothing.
    /// </summary>
    public void RemoveAllListeners()
    {
        _events.Clear();
        _votes.Clear();
    }

    public int GetEventExecutorCount() => _events.Count;

    public int GetVoteExecutorCount() => _votes.Count;

    /// <summary>
    /// Catching here lets the remaining listeners run and the dispatch reach EndDispatch. Without
    /// that call the list would count a dispatch as still running and would no longer purge stopped
    /// listeners.
    /// </summary>
    private static void Execute(EventExecutor executor, Event e)
    {
        try
        {
            executor.Execute(e);
        }
        catch (Exception exception)
        {
            Logger.Error(EventLogTag, "Exception occur, event id: {0}, msg: {1}", e.EventId, exception);
        }
    }

    /// <summary>A listener that throws does not veto the vote.</summary>
    private static bool Execute(VoteExecutor executor, Vote vote)
    {
        try
        {
            return executor.Execute(vote);
        }
        catch (Exception exception)
        {
            Logger.Error(EventLogTag, "Exception occur, vote id: {0}, msg: {1}", vote.VoteId, exception);
            return true;
        }
    }
}
