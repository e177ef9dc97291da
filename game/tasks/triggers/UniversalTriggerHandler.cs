namespace Hotfix.Game.Modules;

/// <summary>
/// What a trigger runs when it fires. Handlers are queued and run one at a time from the end of the frame, except those derived from
/// <see cref="UTHSynchronisation"/>.
/// </summary>
public abstract class UniversalTriggerHandler(TriggerPriorityDef priority)
{
    public TriggerPriorityDef Priority => priority;

    /// <summary>The next queued handler starts when the returned task has ended.</summary>
    public abstract Task Invoke(IUniversalTrigger trigger, CancellationToken token);

    public override string ToString() => "Unnamed Handler.";
}
