namespace Platform;

/// <summary>Hears how a video went. Closed comes last, with or without a reward before it.</summary>
public interface IVideoListener
{
    void OnShown();
    void OnReward(bool isValid);
    void OnClosed();

    /// <summary>There was no video after all; nothing else comes.</summary>
    void OnNoneAvailable();
}
