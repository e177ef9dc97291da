using System.Text.Json;
using GameEngine;
using Ostrel.Core.Loggers;

namespace Game.Common;

/// <summary>The versions of the installed game. 0.0.0 until its file has been read.</summary>
public sealed class Manifest
{
    public static readonly LogTag LogTag = new("Manifest");

    private static readonly Version _none = new(0, 0, 0);

    private ManifestJson? _json;

    public Version EngineVersion { get; private set; } = _none;
    public Version AssetsVersion { get; private set; } = _none;
    public bool VersionLoaded => _json != null;
    public string? BuildNumber => _json?.buildNumber;

    public void Load(string path)
    {
        _json = Read(path);
        EngineVersion = ParseVersionFromString(_json?.engineVersion);
        AssetsVersion = ParseVersionFromString(_json?.assetsVersion);
    }

    /// <summary>Negative when the installed program is older than this version, positive when it is newer.</summary>
    public int GameVersionCompareTo(string? text) => EngineVersion.CompareTo(ParseVersionFromString(text));

    public int AssetsVersionCompareTo(string? text) => AssetsVersion.CompareTo(ParseVersionFromString(text));

    /// <summary>Two to four numbers, compared one by one; a number that a version lacks is lower than any. An empty text is 0.0.0.</summary>
    public static bool TryParseVersion(string? text, out Version version)
    {
        if (string.IsNullOrEmpty(text))
        {
            version = _none;
            return true;
        }
        bool isVersion = Version.TryParse(text, out var parsed);
        version = parsed ?? _none;
        return isVersion;
    }

    private static ManifestJson? Read(string path)
    {
        if (!GameLoop.Current.Assets.Pack.TryRead(path, out var bytes))
        {
            Logger.Error(LogTag, "Load json failed, url:{0}", path);
            return null;
        }
        try
        {
            return JsonSerializer.Deserialize<ManifestJson>(bytes.Span);
        }
        catch (JsonException exception)
        {
            Logger.Error(LogTag, "Parse json failed, url: {0}, message: {1}, text:{2}", path, exception.Message, new TextAsset(bytes).Text);
            return null;
        }
    }

    /// <summary>0.0.0, with an error line, for what is no version.</summary>
    public static Version ParseVersionFromString(string? text)
    {
        if (!TryParseVersion(text, out var version))
            Logger.Error(LogTag, "\"{0}\" is no version", text);
        return version;
    }
}
