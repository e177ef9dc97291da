namespace Platform;

/// <summary>Videos of advertisers, for which the player gets something.</summary>
public interface IRewardedVideos
{
    /// <summary>False when no videos can be had in this session.</summary>
    Task<bool> Start(string applicationId, MediationConfig mediation);

    /// <summary>Null when there is none at the moment.</summary>
    Task<IVideo?> Load(string slot);
}
