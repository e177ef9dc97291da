/*
 * Opens a package from the shipped data by passing its stream to the inherited overload, then
 * records the path and marks the package read-only.
 */
using Ostrel.Core.FileReaders;

namespace Ostrel.Core.FileSystems.StreamingAssets;

/// <summary>A read-only package inside the shipped data.</summary>
public class SAPackageVirtualFileSystem : PackageVirtualFileSystem
{
    public override void Open(VFSPath fsPath)
    {
        FileSystemManager.RequireStreamingAssetsPath(fsPath);
        Open(ShippedData.OpenRead(fsPath));
        PackageFilePath = fsPath;
        ReadOnly = true;
    }
}
