namespace Game.Common;

/// <summary>The content of GameVersion.json; the property names are its keys.</summary>
public sealed record ManifestJson(string? buildNumber, string? engineVersion, string? assetsVersion);
