namespace Hotfix.Game.Modules;

/// <summary>No keys yet.</summary>
public sealed class KeyModule : ModuleBase;
