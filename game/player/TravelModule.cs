namespace Hotfix.Game.Modules;

/// <summary>Nowhere to go yet.</summary>
public sealed class TravelModule : ModuleBase;
