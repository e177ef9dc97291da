namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>Tells how the inner areas of the second island open.</summary>
public sealed record KeyTipsContext : NotificationContext;
