namespace Hotfix.Game.Modules;

/// <summary>What a trigger does. It waits for the end of the frame and for those before it, unless it is a <see cref="UTHSynchronisation"/>.</summary>
public abstract class UniversalTriggerHandler(TriggerPriorityDef priority)
{
    public TriggerPriorityDef Priority => priority;

    /// <summary>The next one begins when this one has ended.</summary>
    public abstract Task Invoke(IUniversalTrigger trigger, CancellationToken token);

    public override string ToString() => "Unnamed Handler.";
}
