/*
 * Holds the id, context and target of one vote in writable fields, which listeners read through
 * the getters of IVote.
 */
using Ostrel.Core.Base;

namespace Ostrel.Core.Events;

public class Vote : BaseObject, IVote
{
    public int VoteId;
    public EventDispatcher? Target;
    public object? Context;

    public int GetVoteID() => VoteId;

    public object? GetContext() => Context;

    public IEventDispatcher? GetVoteTarget() => Target;

    protected override void OnCreate() { }

    protected override void OnDestroy() => Target = null;
}
