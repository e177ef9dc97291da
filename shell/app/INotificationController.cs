namespace Game;

/// <summary>Messages that the device shows while the game does not run.</summary>
public interface INotificationController
{
    /// <param name="title">In the player's language, as the text below it.</param>
    /// <param name="body">What has happened meanwhile.</param>
    /// <param name="deliveryTime">Local time.</param>
    void SendNotification(string title, string body, DateTime deliveryTime);
    void CancelAllNotifications();

    /// <summary>Writes what is scheduled to the log.</summary>
    void Dump();
}
