namespace Ostrel.Core.Events;

/// <summary>A vote object is pooled, so it is valid only during the listener's call.</summary>
public interface IVote
{
    int GetVoteID();
    object? GetContext();
    IEventDispatcher? GetVoteTarget();
}
