namespace Hotfix.Game.Modules;

/// <summary>Nothing to polish yet.</summary>
public sealed class MaintainModule : ModuleBase;
