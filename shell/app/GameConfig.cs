using System.Text.Json;

namespace Game;

/// <summary>The build's configuration, such as its server and channel. The property names are the keys of GameConfig.json.</summary>
public sealed class GameConfig
{
    /// <summary>The lowest level that is logged: 1, 2, 4, 8 or 16.</summary>
    public int verbose { get; init; }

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

    public static GameConfig Parse(string text) => JsonSerializer.Deserialize<GameConfig>(text) ?? new();
}
