namespace Hotfix.Game.Modules;

/// <summary>Knows no triggers yet.</summary>
public sealed class UniversalTriggerModule : ModuleBase
{
    public void CancelTriggeredHandlers() { }
}
