namespace Platform;

/// <summary>Messages that the device shows while the game does not run.</summary>
public interface INotifications
{
    IReadOnlyList<Notification> Scheduled { get; }
    void Schedule(Notification notification);
    void CancelAll();
}
