namespace Ostrel.Core.Events;

/// <summary>Valid only while its listener is asked; it is used again afterwards.</summary>
public interface IVote
{
    int GetVoteID();
    object? GetContext();
    IEventDispatcher? GetVoteTarget();
}
