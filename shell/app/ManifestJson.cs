namespace Game.Common;

/// <summary>The names are the keys of the file.</summary>
public sealed record ManifestJson(string? buildNumber, string? engineVersion, string? assetsVersion);
