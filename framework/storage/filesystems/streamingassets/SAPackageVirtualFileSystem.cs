using Ostrel.Core.FileReaders;

namespace Ostrel.Core.FileSystems.StreamingAssets;

/// <summary>A package among the data that came with the program.</summary>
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
