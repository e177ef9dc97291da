using System.Text.Json;
using GameEngine;
using Ostrel.Core.Loggers;

namespace Game.Common;

/// <summary>The versions of the installed game. 0.0.0 until its file has been read.</summary>
public class Manifest
{
    public static readonly LogTag LogTag = new("Manifest");

    private static readonly Version _none = new(0, 0, 0);

    private ManifestJson? _json;

    public Version EngineVersion { get; private set; } = _none;
    public Version AssetsVersion { get; private set; } = _none;
    public bool VersionLoaded { get; private set; }
    public string? BuildNumber => _json?.buildNumber;

    /// <summary>Reads a version file of the content pack. A missing or damaged file is logged and leaves both versions at 0.0.0.</summary>
    public void ParseVersion(string versionUrl)
    {
        LoadJson(versionUrl);
        if (_json == null)
            return;
        LoadVersion();
        OnLoadJson(_json);
    }

    public void LoadJson(string url)
    {
        Clear();
        if (!GameLoop.Current.Assets.Pack.TryRead(url, out var bytes))
        {
            Logger.Error(LogTag, "Load json failed, url:{0}", url);
            return;
        }
        try
        {
            _json = JsonSerializer.Deserialize<ManifestJson>(bytes.Span);
        }
        catch (JsonException exception)
        {
            Logger.Error(LogTag, "Parse json failed, url: {0}, message: {1}, text:{2}", url, exception.Message, new TextAsset(bytes).Text);
        }
    }

    public void LoadVersion()
    {
        EngineVersion = ParseVersionFromString(_json?.engineVersion);
        AssetsVersion = ParseVersionFromString(_json?.assetsVersion);
        VersionLoaded = true;
    }

    public void Clear() => (_json, EngineVersion, AssetsVersion, VersionLoaded) = (null, _none, _none, false);

    /// <summary>Negative when the installed program is older than this version, positive when it is newer.</summary>
    public int GameVersionCompareTo(string? text) => EngineVersion.CompareTo(ParseVersionFromString(text));

    public int AssetsVersionCompareTo(string? text) => AssetsVersion.CompareTo(ParseVersionFromString(text));

    /// <summary>A version has two to four numbers; a missing number compares lower than any. An empty text is 0.0.0.</summary>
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

    /// <summary>Logs an error and returns 0.0.0 for an invalid version.</summary>
    public static Version ParseVersionFromString(string? text)
    {
        if (!TryParseVersion(text, out var version))
            Logger.Error(LogTag, "\"{0}\" is no version", text);
        return version;
    }

    /// <summary>Lets a subclass read more of a file that was parsed.</summary>
    protected virtual void OnLoadJson(ManifestJson json) { }
}
