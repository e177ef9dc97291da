using System.Text;
using System.Text.Json;
using Ostrel.Core.FileReaders;
using Ostrel.Core.FileSystems;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;

namespace Ostrel.Core.Patch;

/// <summary>One version of the downloadable files. A file that cannot be parsed is logged and leaves the manifest empty and not loaded.</summary>
public class Manifest
{
    private static readonly Version NoVersion = new(0, 0, 0);
    private static readonly JsonSerializerOptions JsonOptions = new() { IncludeFields = true };

    private readonly OrderedDictionary<string, AssetInfo> _assets = [];
    private ManifestJson? _json;

    public static Manifest Default => new() { Loaded = true, VersionLoaded = true };

    public Version AssetsVersion { get; set; } = NoVersion;
    public Version EngineVersion { get; set; } = NoVersion;
    public string? BuildNumber => _json?.buildNumber;

    /// <summary>The list of files was read.</summary>
    public bool Loaded { get; set; }
    public bool VersionLoaded { get; set; }

    /// <param name="path">Below the user's folder, or among the data that came with the program.</param>
    public void Parse(string path) => Load(path, LoadManifest);

    /// <summary>Like <see cref="Parse"/>, but skips the list of files.</summary>
    public void ParseVersion(string path) => Load(path, LoadVersion);

    public void Clear()
    {
        _assets.Clear();
        _json = null;
        AssetsVersion = EngineVersion = NoVersion;
        Loaded = VersionLoaded = false;
    }

    public int AssetsVersionCompareTo(Manifest other) => AssetsVersion.CompareTo(other.AssetsVersion);

    public int GameVersionCompareTo(Manifest other) => EngineVersion.CompareTo(other.EngineVersion);

    /// <summary>Returns the asset table itself, not a copy.</summary>
    public OrderedDictionary<string, AssetInfo> GetAssets() => _assets;

    public void SetAssetDownloadState(string fileName, DownloadState state)
    {
        if (_assets.TryGetValue(fileName, out var asset))
            asset.downloadState = state;
    }

    public List<AssetInfo> GenResumeAssetsList() => AssetsIn(DownloadState.UNSTARTED, DownloadState.DOWNLOADING);

    public List<AssetInfo> GetDownloadedAssets() => AssetsIn(DownloadState.DOWNLOADED);

    public List<AssetInfo> GetSucceedDownloadedAssets() => AssetsIn(DownloadState.SUCCEED);

    /// <summary>
    /// Lists the changes from this manifest to <paramref name="other"/> by digest: modified and deleted files, then added ones.
    /// </summary>
    public OrderedDictionary<string, AssetDiff> GenDiff(Manifest other)
    {
        var diff = new OrderedDictionary<string, AssetDiff>();
        foreach (var (name, asset) in _assets)
        {
            if (!other._assets.TryGetValue(name, out var newer))
                diff.Add(name, new(asset, DiffType.DELETED));
            else if (newer.md5 != asset.md5)
                diff.Add(name, new(newer, DiffType.MODIFIED));
        }
        foreach (var (name, asset) in other._assets)
            if (!_assets.ContainsKey(name))
                diff.Add(name, new(asset, DiffType.ADDED));
        return diff;
    }

    /// <summary>A parsed manifest is written with the versions that it was parsed with.</summary>
    public void SaveToFile(string path)
    {
        var json =
            _json
            ?? new()
            {
                buildNumber = "0",
                engineVersion = $"{EngineVersion}",
                assetsVersion = $"{AssetsVersion}",
            };
        json.assets = [.. _assets.Values];
        File.WriteAllText(path, JsonSerializer.Serialize(json, JsonOptions), Encoding.UTF8);
    }

    /// <summary>Whether a file of this name stays inside the folder that it is joined to.</summary>
    internal static bool IsSafeFileName(string? name) =>
        !string.IsNullOrEmpty(name) && !name.Contains('\0') && !new VFSPath(name).IsAbsolute() && !PathUtils.HasParentComponent(name);

    protected virtual void OnLoadJson(ManifestJson json) { }

    private static Version VersionOf(string? text) => string.IsNullOrEmpty(text) ? NoVersion : Version.Parse(text);

    private static ManifestJson LoadJson(string path) =>
        JsonSerializer.Deserialize<ManifestJson>(new FileReader().ReadAllText(path), JsonOptions)
        ?? throw new InvalidDataException("The file holds no object.");

    private List<AssetInfo> AssetsIn(params DownloadState[] states) =>
        [.. _assets.Values.Where(asset => states.Contains(asset.downloadState))];

    private void Load(string path, Action<ManifestJson> read)
    {
        Clear();
        try
        {
            read(_json = LoadJson(path));
        }
        catch (Exception error)
        {
            Clear();
            Logger.Error(PatchConst.LogTag, "Load json failed, url: {0}, message: {1}", path, error.Message);
            return;
        }
        OnLoadJson(_json);
    }

    private void LoadVersion(ManifestJson json)
    {
        AssetsVersion = VersionOf(json.assetsVersion);
        EngineVersion = VersionOf(json.engineVersion);
        VersionLoaded = true;
    }

    private void LoadManifest(ManifestJson json)
    {
        LoadVersion(json);
        foreach (var asset in json.assets ?? [])
        {
            if (!IsSafeFileName(asset?.fileName))
                throw new InvalidDataException($"\"{asset?.fileName}\" is no name inside the storage folder.");
            _assets.Add(asset!.fileName, asset);
        }
        Loaded = true;
    }
}
