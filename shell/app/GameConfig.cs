namespace Game;

/// <summary>The configuration that comes with a build. The names are the keys of its file.</summary>
public sealed class GameConfig
{
    public int verbose { get; init; }
    /// <summary>Below 1 for development.</summary>
    public int release { get; init; }
    public int os { get; init; }
    public string channel { get; init; } = "";
    public string language { get; init; } = "";
    public int environment { get; init; }
    public string platformUrl { get; init; } = "";
    public string platformUrlPreRelease { get; init; } = "";
    public string cdnUrl { get; init; } = "";
    public string platformId { get; init; } = "";
    public string payPlatformId { get; init; } = "";
    public string appId { get; init; } = "";
    public string crashReportAppId { get; init; } = "";
}
