namespace Hotfix.Game.Modules;

/// <summary>Gives no tips yet.</summary>
public sealed class MergeTipsModule : ModuleBase;
