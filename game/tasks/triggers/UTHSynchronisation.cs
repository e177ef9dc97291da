namespace Hotfix.Game.Modules;

/// <summary>Runs at once, before whoever raised the event goes on.</summary>
public abstract class UTHSynchronisation(TriggerPriorityDef priority) : UniversalTriggerHandler(priority)
{
    public sealed override Task Invoke(IUniversalTrigger trigger, CancellationToken token)
    {
        OnInvoke(trigger);
        return Task.CompletedTask;
    }

    protected abstract void OnInvoke(IUniversalTrigger trigger);
}
