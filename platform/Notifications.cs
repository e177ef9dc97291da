using GameEngine;

namespace Platform;

/// <summary>Only records the scheduled notifications; the desktop does not show them.</summary>
public sealed class Notifications : INotifications
{
    public const string Channel = "game_channel0";

    private readonly List<Notification> _scheduled = [];

    public IReadOnlyList<Notification> Scheduled => _scheduled;

    public void Schedule(Notification notification)
    {
        _scheduled.Add(notification);
        EngineLog.Message($"Notification on {Channel} at {notification.At:u}: {notification.Title}");
    }

    public void CancelAll() => _scheduled.Clear();
}
