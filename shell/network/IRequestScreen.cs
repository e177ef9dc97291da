namespace Game.Network;

/// <summary>The UI of requests: the waiting panel and error notifications.</summary>
public interface IRequestScreen
{
    /// <summary>Each call must be matched by <see cref="HideWaitingPanel"/>.</summary>
    void ShowWaitingPanel();
    void HideWaitingPanel();

    void AddTextNotificationId(string textId);
    void AddTextNotificationId(string textId, params object[] args);
}
