using System.Text.Json;

namespace Game;

/// <summary>How a build was made: against which server, through which shop it came. The names are the keys of its file.</summary>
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

    /// <summary>Empty for the server that comes with the program.</summary>
    public string platformUrl { get; set; } = "";
    public string platformUrlPreRelease { get; init; } = "";
    public string cdnUrl { get; init; } = "";
    public string platformId { get; init; } = "";
    public string payPlatformId { get; init; } = "";
    public string appId { get; init; } = "";

    /// <summary>Empty for no reports.</summary>
    public string crashReportAppId { get; init; } = "";

    public static GameConfig Parse(string text) => JsonSerializer.Deserialize<GameConfig>(text) ?? new();
}
