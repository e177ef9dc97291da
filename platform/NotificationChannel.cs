namespace Platform;

/// <summary>A group of notifications, which the player finds by its name in the device's settings.</summary>
public sealed record NotificationChannel(string Id, string Name, string Description);
