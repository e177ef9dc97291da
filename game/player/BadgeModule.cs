namespace Hotfix.Game.Modules;

/// <summary>No red dots yet.</summary>
public sealed class BadgeModule : ModuleBase;
