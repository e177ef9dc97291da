namespace Hotfix.Game.Modules;

/// <summary>The module of the friends feature. It has no state and no rules.</summary>
public sealed class BuddyModule : ModuleBase;
