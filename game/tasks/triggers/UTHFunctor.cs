/*
 * Adapts a plain callback to the trigger system; as a UTHSynchronisation it runs before the
 * event's dispatch returns and gets no cancellation token.
 */
namespace Hotfix.Game.Modules;

/// <summary>A synchronous handler that calls a delegate.</summary>
public sealed class UTHFunctor(Action<IUniversalTrigger>? action, TriggerPriorityDef priority = TriggerPriorityDef.Normal)
    : UTHSynchronisation(priority)
{
    public static implicit operator UTHFunctor(Action<IUniversalTrigger> action) => new(action);

    /// <summary>
    /// A null delegate makes this handler do nothing.
    /// </summary>
    protected override void OnInvoke(IUniversalTrigger trigger) => action?.Invoke(trigger);

    public override string ToString() => $"[UTHFunctor: {action?.Method.Name}]";
}
