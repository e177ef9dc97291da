namespace Hotfix.Game.Modules;

/// <summary>A synchronous handler that calls a delegate.</summary>
public sealed class UTHFunctor(Action<IUniversalTrigger> action, TriggerPriorityDef priority = TriggerPriorityDef.Normal)
    : UTHSynchronisation(priority)
{
    protected override void OnInvoke(IUniversalTrigger trigger) => action(trigger);

    public override string ToString() => $"[UTHFunctor: {action.Method.Name}]";
}
