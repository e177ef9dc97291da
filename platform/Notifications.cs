using GameEngine;

namespace Platform;

/// <summary>Remembers what a phone would show. A desktop shows nothing.</summary>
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
