namespace Hotfix.Game.Modules;

/// <summary>Gives no lessons yet.</summary>
public sealed class GuideActionModule : ModuleBase;
