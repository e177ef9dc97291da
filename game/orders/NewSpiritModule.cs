namespace Hotfix.Game.Modules;

/// <summary>No spirits yet.</summary>
public sealed class NewSpiritModule : ModuleBase;
