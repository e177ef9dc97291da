namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>A tip for the notification panel; what it shows depends on the kind.</summary>
public record NotificationContext;
