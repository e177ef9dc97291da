namespace Hotfix.Game.Modules;

/// <summary>No bottles yet.</summary>
public sealed class AdBottleModule : ModuleBase
{
    public AdBottleState GetBottleState() => AdBottleState.Disable;
}
