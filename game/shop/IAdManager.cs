namespace Hotfix.Game.Ad;

/// <summary>Videos that pay.</summary>
public interface IAdManager
{
    /// <summary>The player is known now.</summary>
    void Init();

    /// <summary>0 when the player has earned the reward, 1 when there is no video.</summary>
    Task<int> ShowRewardedAd(CancellationToken token);
}
