namespace Platform;

/// <summary>What advertisers may choose their videos by.</summary>
/// <param name="Channel">Where the player got the game.</param>
public sealed record MediationConfig(string Channel);
