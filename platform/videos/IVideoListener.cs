namespace Platform;

/// <summary>Receives the outcome of a video. <see cref="OnClosed"/> comes last, with or without a reward before it.</summary>
public interface IVideoListener
{
    void OnShown();
    void OnReward(bool isValid);
    void OnClosed();

    /// <summary>The video could not be shown; no other callback follows.</summary>
    void OnNoneAvailable();
}
