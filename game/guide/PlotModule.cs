namespace Hotfix.Game.Modules;

/// <summary>Tells no stories yet.</summary>
public sealed class PlotModule : ModuleBase;
