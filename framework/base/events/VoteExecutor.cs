/*
 * Pairs a vote id with a listener and passes votes on to it; Reset clears both, so an idle
 * executor keeps no listener alive.
 */
namespace Ostrel.Core.Events;

public class VoteExecutor : Executor
{
    public int VoteId { get; internal set; }
    public IVoteListener? Listener { get; internal set; }

    /// <summary>An executor without a listener vetoes.</summary>
    public bool Execute(IVote e) => Listener?.OnVote(e) ?? false;

    internal override void Reset()
    {
        base.Reset();
        VoteId = 0;
        Listener = null;
    }

    protected override void OnDestroy() => Listener = null;
}
