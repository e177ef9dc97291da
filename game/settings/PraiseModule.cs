namespace Hotfix.Game.Modules;

/// <summary>Asks for no rating yet.</summary>
public sealed class PraiseModule : ModuleBase;
