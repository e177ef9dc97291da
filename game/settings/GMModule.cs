namespace Hotfix.Game.Modules;

/// <summary>Takes no commands yet.</summary>
public sealed class GMModule : ModuleBase;
