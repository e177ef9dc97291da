namespace LocalServer;

/// <summary>The answer of the version service. A client whose engine is older than this one has to update.</summary>
public sealed record ClientVersion
{
    public string BuildNumber { get; init; } = "";
    public string EngineVersion { get; init; } = "0.0.0";
    public string AssetsVersion { get; init; } = "0.0.0";
    public string CdnUrl { get; init; } = "";
    public string DownloadUrl { get; init; } = "";
    public string UpdateText { get; init; } = "";
    public string UpdateTitle { get; init; } = "";
}
