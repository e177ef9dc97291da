namespace Hotfix.Game.Modules;

/// <summary>What a trigger runs when it fires. Derive from <see cref="UTHSynchronisation"/> or <see cref="UTHAsynchronisation"/>.</summary>
public abstract class UniversalTriggerHandler(TriggerPriorityDef priority)
{
    public TriggerPriorityDef GetPriority() => priority;

    /// <summary>The next queued handler starts when the returned task has ended.</summary>
    public abstract Task Invoke(IUniversalTrigger trigger, CancellationToken token);

    public override string ToString() => "Unnamed Handler.";
}
