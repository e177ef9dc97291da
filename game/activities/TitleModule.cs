namespace Hotfix.Game.Modules;

/// <summary>No titles yet.</summary>
public sealed class TitleModule : ModuleBase;
