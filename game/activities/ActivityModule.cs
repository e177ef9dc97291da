namespace Hotfix.Game.Modules;

/// <summary>No festivals yet.</summary>
public sealed class ActivityModule : ModuleBase;
