using System.Text.Json;
using GameEngine;
using Ostrel.Core.FileReaders;
using Ostrel.Core.FileSystems;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;

namespace Ostrel.Core.Patch;

/// <summary>The patcher's folder: the files, the installed manifest, and what an unfinished update left behind.</summary>
internal sealed class PatchStorage
{
    private readonly PatchOptions _options;

    public PatchStorage(PatchOptions options)
    {
        // The folder may be wiped, and an empty path would become "/".
        if (string.IsNullOrWhiteSpace(options.storagePath) || IsRoot(new VFSPath(options.storagePath).AsDirectory()))
            throw new ArgumentException("Option.storagePath must be specified and must not be the root of a file system.", nameof(options));
        _options = options;
        Folder = new VFSPath(options.storagePath).AsDirectory();
        // FileReader cannot read elsewhere, so a good manifest would be deleted as damaged.
        if (!PathUtils.IsFileInPersistentDataPath(Folder) || PathUtils.HasParentComponent(Folder))
            throw new ArgumentException("Option.storagePath must lie in the user's folder.", nameof(options));
        if (options.deleteCacheOutOfDate && SamePlace(Folder, PathUtils.PersistentDataPath))
            throw new ArgumentException("Option.deleteCacheOutOfDate would wipe the whole user's folder.", nameof(options));
        Directory.CreateDirectory(Folder);
    }

    /// <summary>Ends with "/".</summary>
    public string Folder { get; }
    public string VersionPath => Folder + _options.versionFilename;
    public string ManifestPath => Folder + _options.manifestFilename;
    public string TempManifestPath => ManifestPath + ".tmp";

    /// <summary>An update began to change files and was never installed.</summary>
    public bool HasTouchedFiles => File.Exists(TouchedPath);

    /// <summary>Lists the files that unfinished updates may have changed. The installed manifest cannot be trusted for them.</summary>
    private string TouchedPath => ManifestPath + ".touched";

    /// <summary>Chooses between the shipped and the cached manifest, and wipes the folder when it is out of date.</summary>
    public Manifest ChooseInstalledManifest()
    {
        if (File.Exists(ManifestPath))
            Logger.Info(PatchConst.LogTag, "Cache manifest found at path: {0}, parsing..", ManifestPath);
        var cache = ParseOrDelete(ManifestPath);
        if (ParseShippedManifest() is not { } shipped)
        {
            if (cache == null)
                Logger.Info(PatchConst.LogTag, "Local manifest does not exist, generate default version..");
            return cache ?? Manifest.Default;
        }
        if (cache == null || !shipped.Loaded)
            return shipped;
        if (_options.deleteCacheOutOfDate && (shipped.GameVersionCompareTo(cache) != 0 || shipped.AssetsVersionCompareTo(cache) > 0))
        {
            Logger.Info(
                PatchConst.LogTag,
                "Local version(engine: {0} asset: {1}) greater than cache version(engine: {2} asset: {3}), deleting storage path: {4}..",
                shipped.EngineVersion,
                shipped.AssetsVersion,
                cache.EngineVersion,
                cache.AssetsVersion,
                Folder
            );
            Directory.Delete(Folder, recursive: true);
            Directory.CreateDirectory(Folder);
            return shipped;
        }
        Logger.Info(
            PatchConst.LogTag,
            "Cache version(engine: {0} asset: {1}) greater than local version(engine: {2} asset: {3}), switching to cache manifest..",
            cache.EngineVersion,
            cache.AssetsVersion,
            shipped.EngineVersion,
            shipped.AssetsVersion
        );
        return cache;
    }

    public Manifest? ParseTempManifest() => ParseOrDelete(TempManifestPath);

    /// <summary>
    /// Returns the difference of the two manifests plus every file that an abandoned update may have replaced, added or deleted. The
    /// names are saved to disk first.
    /// </summary>
    public OrderedDictionary<string, AssetDiff> BeginChanges(Manifest installed, Manifest remote)
    {
        var changes = installed.GenDiff(remote);
        foreach (string name in ReadTouched(remote))
            changes.TryAdd(
                name,
                remote.GetAssets().TryGetValue(name, out var asset)
                    ? new(asset, DiffType.MODIFIED)
                    : new(new() { fileName = name }, DiffType.DELETED)
            );
        if (changes.Count > 0)
            SafeFile.Write(TouchedPath, JsonSerializer.SerializeToUtf8Bytes(changes.Keys.ToArray()));
        return changes;
    }

    /// <summary>Whether a download of this name would overwrite the installed manifest or the records of the update.</summary>
    public bool IsReserved(string fileName) =>
        new[] { ManifestPath, TempManifestPath, TouchedPath }.Any(path => SamePlace(path, Folder + fileName));

    /// <summary>Also deletes the folders that this leaves empty, because a new file may have the name of one.</summary>
    public void DeleteAsset(string fileName)
    {
        var file = new FileInfo(Folder + fileName);
        if (!file.Exists)
            return;
        file.Delete();
        for (var folder = file.Directory!; CanPrune(folder); folder = folder.Parent!)
            folder.Delete();
    }

    public void InstallTempManifest()
    {
        SafeFile.WhenFree(() => File.Move(TempManifestPath, ManifestPath, overwrite: true));
        File.Delete(TouchedPath);
    }

    private static bool IsRoot(string folder) => new DirectoryInfo(folder).Parent == null;

    /// <summary>Ignores case, as some file systems do.</summary>
    private static bool SamePlace(string a, string b) =>
        string.Equals(Path.GetFullPath(a + "/"), Path.GetFullPath(b + "/"), StringComparison.OrdinalIgnoreCase);

    private bool CanPrune(DirectoryInfo folder) =>
        !SamePlace(folder.FullName, Folder) && folder.LinkTarget == null && !folder.EnumerateFileSystemInfos().Any();

    private static Manifest? ParseOrDelete(string path)
    {
        if (!File.Exists(path))
            return null;
        var manifest = new Manifest();
        manifest.Parse(path);
        if (manifest.Loaded)
            return manifest;
        File.Delete(path);
        return null;
    }

    /// <summary>A version file stands for a manifest without files.</summary>
    private Manifest? ParseShippedManifest()
    {
        string? path = new[] { _options.manifestFilename, _options.versionFilename }
            .Select(PathUtils.RelativeStreamingAssetsPathToAbsolutePath)
            .FirstOrDefault(new FileReader().FileExist);
        if (path == null)
            return null;
        Logger.Info(PatchConst.LogTag, "Load local manifest at streaming assets: {0}, parsing..", path);
        var manifest = new Manifest();
        manifest.Parse(path);
        return manifest;
    }

    private IEnumerable<string> ReadTouched(Manifest remote)
    {
        try
        {
            return HasTouchedFiles
                ? (JsonSerializer.Deserialize<string[]>(File.ReadAllBytes(TouchedPath)) ?? []).Where(Manifest.IsSafeFileName)
                : [];
        }
        catch (JsonException)
        {
            // Without the list, no file can be trusted.
            return remote.GetAssets().Keys;
        }
    }
}
