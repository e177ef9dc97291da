namespace Hotfix.Game.Modules;

/// <summary>A queued handler that waits until no window is open and then awaits a delegate.</summary>
public sealed class UTHNonOverlayableFunctorAsync(
    Func<IUniversalTrigger, CancellationToken, Task> action,
    TriggerPriorityDef priority = TriggerPriorityDef.Normal
) : UniversalTriggerHandler(priority)
{
    public override async Task Invoke(IUniversalTrigger trigger, CancellationToken token)
    {
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        await action(trigger, token);
    }

    public override string ToString() => $"[UTHNonOverlayableFunctorAsync: {action.Method.Name}]";
}
