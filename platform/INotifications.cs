namespace Platform;

/// <summary>Messages that the device shows while the game does not run.</summary>
public interface INotifications
{
    IReadOnlyList<Notification> Scheduled { get; }

    /// <summary>Notifications need a channel, so the game adds one before it schedules any.</summary>
    void AddChannel(NotificationChannel channel);
    void Schedule(Notification notification);
    void CancelAll();
}
