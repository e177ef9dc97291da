using GameEngine;

namespace Ostrel.Core.Utils;

/// <summary>
/// Paths with forward slashes, and their forms below the folders of the program: "Assets/..." below the project, the same without "Assets/"
/// below the data folder, "Resources/..." inside that. None of the conversions looks at the disk or checks that a path lies where it should.
/// </summary>
public static class PathUtils
{
    private const string Assets = "Assets",
        Resources = "Resources";

    /// <summary>The asset folder inside the project folder.</summary>
    public static string DataPath => NormalizePath(GameLoop.Current.Services.AssetsFolder);

    /// <summary>The read-only folder of the data shipped with the program.</summary>
    public static string StreamingAssetsPath => NormalizePath(GameLoop.Current.Services.ContentFolder);

    /// <summary>The user's writable folder.</summary>
    public static string PersistentDataPath => NormalizePath(GameLoop.Current.Services.UserFolder);

    public static string NormalizePath(string value) => value.Replace('\\', '/');

    /// <summary>A rooted second part replaces the first.</summary>
    public static string Combine(string path1, string path2) => NormalizePath(Path.Combine(path1, path2));

    /// <summary>A single part is returned unchanged.</summary>
    public static string Combine(params string[] paths) => paths is [var only] ? only : NormalizePath(Path.Combine(paths));

    /// <summary>The path of a shipped file for the file system; it is not normalized.</summary>
    public static string StreamingAssetURLForPath(string path) => Path.Combine(StreamingAssetsPath, path);

    public static string NormalizeAssetBundlePath(string value) =>
        NormalizePath(Path.IsPathRooted(value) ? AbsolutePathToRelativeDataPath(value) : value).ToLowerInvariant();

    public static string GetBundleName(string value) =>
        NormalizeAssetBundlePath(Path.Combine(Path.GetDirectoryName(value) ?? "", GetAssetName(value)));

    public static string GetAssetName(string value) => Path.GetFileNameWithoutExtension(value);

    public static bool HasParentComponent(string path) => path.Split('/', '\\').Contains("..");

    public static bool IsFileInPersistentDataPath(string path) => IsBelow(path, PersistentDataPath);

    public static bool IsStreamingAssetsPath(string path) => IsBelow(path, StreamingAssetsPath);

    public static string AbsolutePathToRelativeDataPath(string fullPath) => Without(DataPath, fullPath);

    public static string AbsolutePathToRelativeProjectPath(string fullPath) => Combine(Assets, AbsolutePathToRelativeDataPath(fullPath));

    public static string AbsolutePathToRelativeResourcesPath(string fullPath) => Without(Combine(DataPath, Resources), fullPath);

    public static string AbsolutePathToRelativeStreamingAssetsPath(string fullPath) => Without(StreamingAssetsPath, fullPath);

    public static string RelativeDataPathToAbsolutePath(string relativePath) => Combine(DataPath, relativePath);

    public static string RelativeProjectPathToAbsolutePath(string relativePath) => Combine(DataPath[..^Assets.Length], relativePath);

    public static string RelativeResourcesPathToAbsolutePath(string relativePath) => Combine(Combine(DataPath, Resources), relativePath);

    public static string RelativeStreamingAssetsPathToAbsolutePath(string relativePath) => Combine(StreamingAssetsPath, relativePath);

    public static string RelativeProjectPathToRelativeDataPath(string relativePath) => relativePath["Assets/".Length..];

    public static string RelativeProjectPathToRelativeResourcesPath(string relativePath) => relativePath["Assets/Resources/".Length..];

    public static string RelativeDataPathToRelativeResourcesPath(string relativePath) => relativePath["Resources/".Length..];

    public static string RelativeDataPathToRelativeProjectPath(string relativePath) => $"Assets/{relativePath}";

    public static string RelativeResourcesPathToRelativeDataPath(string relativePath) => $"Resources/{relativePath}";

    public static string RelativeResourcesPathToRelativeProjectPath(string relativePath) => $"Assets/Resources/{relativePath}";

    private static string Without(string folder, string path) => NormalizePath(path).Replace(folder + "/", "");

    /// <summary>Compares whole components, so "/data2" is not below "/data".</summary>
    private static bool IsBelow(string path, string folder)
    {
        path = NormalizePath(path);
        return path.StartsWith(folder, StringComparison.Ordinal)
            && (path.Length == folder.Length || folder.EndsWith('/') || path[folder.Length] == '/');
    }
}
