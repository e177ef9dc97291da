namespace Ostrel.Core.Events;

public interface IVoteListener
{
    /// <summary>Returning false vetoes the vote.</summary>
    bool OnVote(IVote e);
}
