namespace Game;

/// <summary>The build's configuration, such as its server and channel. The property names are the keys of GameConfig.json.</summary>
public sealed class GameConfig
{
    /// <summary>The lowest level that is logged: 1 (debug), 2 (info), 4 (warning), 8 (error) or 16 (fatal).</summary>
    public int verbose { get; init; }
    public bool HasLogLevel => verbose is 1 or 2 or 4 or 8 or 16;

    /// <summary>Below 1 for development.</summary>
    public int release { get; init; }
    public int os { get; init; }
    public string channel { get; init; } = "";
    public string language { get; init; } = "";
    public int environment { get; init; }

    /// <summary>The account server's address. When it is empty, the built-in server is used.</summary>
    public string platformUrl { get; set; } = "";
    public string platformUrlPreRelease { get; init; } = "";
    public string cdnUrl { get; init; } = "";
    public string platformId { get; init; } = "";
    public string payPlatformId { get; init; } = "";
    public string appId { get; init; } = "";

    /// <summary>When this is empty, the crash reporter is not started.</summary>
    public string crashReportAppId { get; init; } = "";
}
