namespace Hotfix.Game.Modules;

/// <summary>No balloons yet.</summary>
public sealed class BalloonPackageModule : ModuleBase;
