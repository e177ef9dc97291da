/*
 * Adapts an async callback to the queue, where the next handler of the batch waits for the
 * delegate's task to end.
 */
namespace Hotfix.Game.Modules;

/// <summary>A queued handler that awaits a delegate.</summary>
public sealed class UTHFunctorAsync(
    Func<IUniversalTrigger, CancellationToken, Task>? action,
    TriggerPriorityDef priority = TriggerPriorityDef.Normal
) : UTHAsynchronisation(priority)
{
    public static implicit operator UTHFunctorAsync(Func<IUniversalTrigger, CancellationToken, Task> action) => new(action);

    /// <summary>
    /// A null delegate gives a null task, which cannot be awaited, so a completed one takes its
    /// place.
    /// </summary>
    protected override Task OnInvoke(IUniversalTrigger trigger, CancellationToken token) =>
        action?.Invoke(trigger, token) ?? Task.CompletedTask;

    public override string ToString() => $"[UTHFunctorAsync: {action?.Method.Name}]";
}
