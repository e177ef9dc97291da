namespace Hotfix.Game.Modules;

/// <summary>Reminds of nothing yet.</summary>
public sealed class NotificationModule : ModuleBase;
