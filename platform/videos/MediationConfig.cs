namespace Platform;

/// <summary>The data by which advertisers may select their videos.</summary>
/// <param name="Channel">Where the player got the game.</param>
public sealed record MediationConfig(string Channel);
