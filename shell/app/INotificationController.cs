namespace Game;

/// <summary>Schedules local notifications, which the device shows while the game is in the background.</summary>
public interface INotificationController
{
    /// <param name="title">The localized title.</param>
    /// <param name="body">The localized text.</param>
    /// <param name="deliveryTime">Local time.</param>
    /// <param name="reschedule">Asks the device to show the notification again if the player missed it.</param>
    void SendNotification(string title, string body, DateTime deliveryTime, bool reschedule = false);
    void CancelAllNotifications();

    /// <summary>Writes what is scheduled to the log.</summary>
    void Dump();
}
