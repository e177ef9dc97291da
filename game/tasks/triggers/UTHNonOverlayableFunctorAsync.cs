/*
 * Holds a delegate back until no window is open, no waiting panel shows and nothing plays on the
 * board; the queue stays occupied during that wait.
 */
namespace Hotfix.Game.Modules;

/// <summary>A queued handler that waits until no window is open and then awaits a delegate.</summary>
public sealed class UTHNonOverlayableFunctorAsync(
    Func<IUniversalTrigger, CancellationToken, Task>? action,
    TriggerPriorityDef priority = TriggerPriorityDef.Normal
) : UTHAsynchronisation(priority)
{
    public static implicit operator UTHNonOverlayableFunctorAsync(Func<IUniversalTrigger, CancellationToken, Task> action) => new(action);

    protected override async Task OnInvoke(IUniversalTrigger trigger, CancellationToken token)
    {
        // Must come before the wait, because WaitUntilAvailable also notes a window opening.
        if (action == null)
            return;
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        await action(trigger, token);
    }

    public override string ToString() => $"[UTHNonOverlayableFunctorAsync: {action?.Method.Name}]";
}
