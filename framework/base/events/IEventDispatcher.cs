namespace Ostrel.Core.Events;

/// <summary>
/// Dispatches events and votes by id. Adding a listener returns the handle that removes it; listeners are called in the order in which
/// they were added. Main thread only.
/// </summary>
public interface IEventDispatcher
{
    uint AddEventListener(IEventListener listener, int eventId);
    uint AddEventListener(Action<IEvent> listener, int eventId);
    void RemoveEventListener(uint handle);
    void DispatchEvent(int eventId);
    void DispatchEvent(int eventId, object? context);

    uint AddVoteListener(IVoteListener listener, int voteId);
    uint AddVoteListener(Func<IVote, bool> voteDelegate, int voteId);
    void RemoveVoteListener(uint handle);

    /// <summary>Returns true unless a listener vetoes.</summary>
    bool DispatchVote(int voteId, object? context);
    bool DispatchVote(int voteId);

    void RemoveAllListeners();

    /// <summary>Removed listeners are counted until the next dispatch of their id purges them.</summary>
    int GetEventExecutorCount();
    int GetVoteExecutorCount();
}
