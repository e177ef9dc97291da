namespace Game.Network;

/// <summary>What the player sees of requests.</summary>
public interface IRequestScreen
{
    /// <summary>Every show needs its hide.</summary>
    void ShowWaitingPanel();
    void HideWaitingPanel();

    void AddTextNotificationId(string textId);
    void AddTextNotificationId(string textId, params object[] args);
}
