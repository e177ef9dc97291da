namespace Hotfix.Game.Modules;

/// <summary>Base of the handlers that are queued and run one at a time from the end of the frame.</summary>
public abstract class UTHAsynchronisation(TriggerPriorityDef priority) : UniversalTriggerHandler(priority)
{
    public sealed override Task Invoke(IUniversalTrigger trigger, CancellationToken token) => OnInvoke(trigger, token);

    protected abstract Task OnInvoke(IUniversalTrigger trigger, CancellationToken token);
}
