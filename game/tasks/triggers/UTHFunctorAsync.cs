namespace Hotfix.Game.Modules;

/// <summary>A queued handler that awaits a delegate.</summary>
public sealed class UTHFunctorAsync(
    Func<IUniversalTrigger, CancellationToken, Task> action,
    TriggerPriorityDef priority = TriggerPriorityDef.Normal
) : UniversalTriggerHandler(priority)
{
    public override Task Invoke(IUniversalTrigger trigger, CancellationToken token) => action(trigger, token);

    public override string ToString() => $"[UTHFunctorAsync: {action.Method.Name}]";
}
