using Platform;

namespace Hotfix.Game.Ad;

/// <summary>Keeps what the video service reports about one video, from whatever thread, until the game loop looks at it.</summary>
public sealed class RewardAdInteractionListener : IVideoListener
{
    private volatile bool _isEarned,
        _isRefused,
        _isClosed;

    public bool IsEarned => _isEarned;
    public bool IsRefused => _isRefused;
    public bool IsClosed => _isClosed;

    public void OnShown() { }

    public void OnReward(bool isValid)
    {
        if (isValid)
            _isEarned = true;
        else
            _isRefused = true;
    }

    public void OnClosed() => _isClosed = true;

    public void OnNoneAvailable() => _isClosed = true;
}
