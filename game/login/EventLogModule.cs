namespace Hotfix.Game.Modules;

/// <summary>Reports nothing yet.</summary>
public sealed class EventLogModule : ModuleBase;
