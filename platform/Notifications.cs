/*
 * Keeps scheduled notifications in a list, in the order of the calls, until CancelAll empties it,
 * and writes a log line for each with the id of the channel added last.
 */
using GameEngine;

namespace Platform;

/// <summary>Only records the scheduled notifications; the desktop does not show them.</summary>
public sealed class Notifications : INotifications
{
    private readonly List<Notification> _scheduled = [];

    public NotificationChannel? Channel { get; private set; }
    public IReadOnlyList<Notification> Scheduled => _scheduled;

    public void AddChannel(NotificationChannel channel) => Channel = channel;

    public void Schedule(Notification notification)
    {
        _scheduled.Add(notification);
        // Before AddChannel is called, the channel id is blank here.
        EngineLog.Message($"Notification on {Channel?.Id} at {notification.At:u}: {notification.Title}");
    }

    public void CancelAll() => _scheduled.Clear();
}
