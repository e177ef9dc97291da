namespace Platform;

/// <summary>The service that provides rewarded videos.</summary>
public interface IRewardedVideos
{
    /// <summary>Returns false when no videos are available in this session.</summary>
    Task<bool> Start(string applicationId, MediationConfig mediation);

    /// <summary>Returns null when no video is available at the moment.</summary>
    Task<IVideo?> Load(string slot);
}
