namespace Hotfix.Game.Modules;

/// <summary>Sells no land yet.</summary>
public sealed class BuyLandModule : ModuleBase;
