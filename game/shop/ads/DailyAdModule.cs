namespace Hotfix.Game.Modules;

/// <summary>No daily videos yet.</summary>
public sealed class DailyAdModule : ModuleBase;
