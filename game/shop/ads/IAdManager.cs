namespace Hotfix.Game.Ad;

/// <summary>Shows videos that pay. What a video is worth, its caller decides, grants and counts.</summary>
public interface IAdManager
{
    /// <summary>Starts the video service and loads the first video.</summary>
    void Init();

    /// <summary>0 when the video was watched, and at once during time without videos; else 1.</summary>
    Task<int> ShowRewardedAd(CancellationToken token);

    /// <summary>Acts on what the video service has reported since the last call.</summary>
    void UpdateLoadSencond();

    /// <summary>For a video service that gets its keys from the caller.</summary>
    void Init(string sdkKey, string rewardAKey, string rewardBKey, string uid);
}
