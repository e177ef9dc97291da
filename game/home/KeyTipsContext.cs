namespace Hotfix.Game.UI.Home;

/// <summary>Tells how the inner areas of the second island open.</summary>
public sealed record KeyTipsContext : NotificationContext;
