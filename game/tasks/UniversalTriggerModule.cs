/*
 * Accepts registrations without keeping them: a handler passed to AddTrigger is dropped and never
 * called, and the caller gets a new trigger whose GetResult is null.
 */
namespace Hotfix.Game.Modules;

/// <summary>Knows no triggers yet.</summary>
public sealed class UniversalTriggerModule : ModuleBase
{
    private sealed class None : IUniversalTrigger { public T? GetResult<T>() where T : class => null; }
    public IUniversalTrigger AddTrigger(TriggerTypeDef type, UniversalTriggerArgs args, UTHFunctorAsync handler) => new None();
    public IUniversalTrigger AddTrigger(TriggerTypeDef type, UniversalTriggerArgs args, Action<IUniversalTrigger> handler) => new None();
    /// <summary>
    /// Nothing is stored, so removal succeeds for any trigger.
    /// </summary>
    public bool RemoveTrigger(IUniversalTrigger trigger) => true;
    public void CancelTriggeredHandlers() { }
}
