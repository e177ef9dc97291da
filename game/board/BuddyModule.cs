namespace Hotfix.Game.Modules;

/// <summary>Has no rules of its own.</summary>
public sealed class BuddyModule : ModuleBase;
