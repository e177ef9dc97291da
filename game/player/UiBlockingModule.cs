namespace Hotfix.Game.Modules;

/// <summary>Locks nothing yet.</summary>
public sealed class UiBlockingModule : ModuleBase;
