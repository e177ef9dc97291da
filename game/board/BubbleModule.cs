namespace Hotfix.Game.Modules;

/// <summary>No bubbles yet.</summary>
public sealed class BubbleModule : ModuleBase;
