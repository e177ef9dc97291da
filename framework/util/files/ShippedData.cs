using System.Runtime.InteropServices;
using GameEngine;
using Ostrel.Core.Utils;

namespace Ostrel.Core.FileReaders;

/// <summary>
/// The files shipped with the program: entries of the content pack, named by a path in the content folder or relative to it. No entry has
/// ".." in its name, so no path can escape.
/// </summary>
internal static class ShippedData
{
    private static ContentPack Pack => GameLoop.Current.Assets.Pack;

    public static bool FileExists(string path) => Pack.TryRead(EntryName(path), out _);

    public static bool DirectoryExists(string path)
    {
        string folder = EntryName(path + "/");
        return folder == "" || Pack.Files.Any(file => file.StartsWith(folder + "/", StringComparison.Ordinal));
    }

    public static ReadOnlyMemory<byte> Read(string path) => Pack.Read(EntryName(path));

    public static Stream OpenRead(string path)
    {
        var bytes = Read(path);
        var segment = MemoryMarshal.TryGetArray(bytes, out var inPack) ? inPack : bytes.ToArray();
        return new MemoryStream(segment.Array!, segment.Offset, segment.Count, writable: false);
    }

    private static string EntryName(string path)
    {
        path = PathUtils.NormalizePath(path);
        if (PathUtils.IsStreamingAssetsPath(path))
            path = path[PathUtils.StreamingAssetsPath.Length..];
        return string.Join('/', path.Split('/').Where(part => part is not ("" or ".")));
    }
}
