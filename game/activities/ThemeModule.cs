namespace Hotfix.Game.Modules;

/// <summary>No themes yet.</summary>
public sealed class ThemeModule : ModuleBase;
