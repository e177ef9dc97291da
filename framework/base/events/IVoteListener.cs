namespace Ostrel.Core.Events;

public interface IVoteListener
{
    /// <summary>One "no" decides the vote.</summary>
    bool OnVote(IVote e);
}
