namespace Game.Hotfix;

/// <summary>The server's reply to the version check; the property names are its keys.</summary>
public sealed record ClientVersion(
    string? buildNumber,
    string? engineVersion,
    string? assetsVersion,
    string? cdnUrl,
    string? downloadUrl,
    string? updateText,
    string? updateTitle
);
