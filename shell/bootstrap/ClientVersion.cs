namespace Game.Hotfix;

/// <summary>What the server says about the current game. The names are the keys of its reply.</summary>
public sealed record ClientVersion(
    string? buildNumber,
    string? engineVersion,
    string? assetsVersion,
    string? cdnUrl,
    string? downloadUrl,
    string? updateText,
    string? updateTitle
);
