namespace Hotfix.Game.Modules;

/// <summary>Knows no castles yet.</summary>
public sealed class CastleOperationModule : ModuleBase;
