namespace Hotfix.Game.Modules;

/// <summary>Only counts the videos that the player may watch yet.</summary>
public sealed partial class PlayerModule : ModuleBase;
