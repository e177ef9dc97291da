namespace Hotfix.Game.Modules;

/// <summary>Calls a method when it is its turn and no window is open.</summary>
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
