namespace Hotfix.Game.Modules;

/// <summary>Knows no cells yet.</summary>
public sealed class BlockModule : ModuleBase;
