namespace Hotfix.Game.Modules;

/// <summary>Base of the handlers that run synchronously, before the event's dispatch returns.</summary>
public abstract class UTHSynchronisation(TriggerPriorityDef priority) : UniversalTriggerHandler(priority)
{
    public sealed override Task Invoke(IUniversalTrigger trigger, CancellationToken token)
    {
        OnInvoke(trigger);
        return Task.CompletedTask;
    }

    protected abstract void OnInvoke(IUniversalTrigger trigger);
}
