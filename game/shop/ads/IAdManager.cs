namespace Hotfix.Game.Ad;

/// <summary>Shows rewarded videos. The caller grants the reward and counts the video.</summary>
public interface IAdManager
{
    /// <summary>Starts the video service and loads the first video.</summary>
    void Init();

    /// <summary>Returns 0 when the video was watched, at once during no-ads time; otherwise 1.</summary>
    Task<int> ShowRewardedAd(CancellationToken token);

    /// <summary>Acts on what the video service has reported since the last call.</summary>
    void UpdateLoadSencond();

    /// <summary>The overload for a video service that gets its keys from the caller.</summary>
    void Init(string sdkKey, string rewardAKey, string rewardBKey, string uid);
}
