namespace Ostrel.Core.Events;

/// <summary>
/// Connects parts of the game by numbers instead of calls. Adding a listener gives a handle that removes it again;
/// listeners are called in the order in which they were added. Main thread only.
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

    /// <summary>True when nobody says no.</summary>
    bool DispatchVote(int voteId, object? context);
    bool DispatchVote(int voteId);

    void RemoveAllListeners();

    /// <summary>Removed listeners count until the next dispatch of their number.</summary>
    int GetEventExecutorCount();
    int GetVoteExecutorCount();
}
