using Ostrel.Core.Utils;

namespace Ostrel.Core.FileSystems.StreamingAssets;

/// <summary>
/// Also mounts the shipped data, read-only. This applies only to calls through this type, not its base type or interface.
/// </summary>
public class FileSystemManager : FileSystems.FileSystemManager
{
    public new IVirtualFileSystem AddFileSystem(VFSPath vfsPath)
    {
        if (!PathUtils.IsStreamingAssetsPath(vfsPath))
            return base.AddFileSystem(vfsPath);
        bool isPackage = vfsPath.GetExtension().Equals(PackageFileSystemConst.Ext, StringComparison.OrdinalIgnoreCase);
        return Mount(isPackage ? new SAPackageVirtualFileSystem() : new SAStandardVirtualFileSystem(), vfsPath);
    }

    internal static void RequireStreamingAssetsPath(VFSPath path)
    {
        if (!PathUtils.IsStreamingAssetsPath(path))
            throw new ArgumentException("Input argument must be streaming-assets path.");
    }
}
