using Ostrel.Core.Base;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

public class DelegateVoteListener : BaseObject, IVoteListener, IPoolObjectResetable
{
    public Func<IVote, bool>? VoteAction;

    public bool OnVote(IVote e) => VoteAction?.Invoke(e) ?? false;

    /// <summary>A pooled listener must not keep a closed view in memory.</summary>
    public void Reset() => VoteAction = null;

    protected override void OnCreate() { }

    protected override void OnDestroy() => VoteAction = null;
}
