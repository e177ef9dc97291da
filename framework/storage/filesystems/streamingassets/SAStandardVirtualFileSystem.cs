/*
 * Serves loose shipped files by putting the directory that Open stored in front of each requested
 * name, so Open has to come first.
 */
using Ostrel.Core.FileReaders;
using Ostrel.Core.Utils;

namespace Ostrel.Core.FileSystems.StreamingAssets;

/// <summary>A directory of the data that came with the program. It cannot be listed and never raises <see cref="OnGetStream"/>.</summary>
public class SAStandardVirtualFileSystem : VirtualFileSystem
{
    private VFSPath _workingDir = "";

    public override event OnGetStreamEventHandler? OnGetStream
    {
        add { }
        remove { }
    }

    public override void Open(VFSPath fsPath)
    {
        FileSystemManager.RequireStreamingAssetsPath(fsPath);
        if (!ShippedData.DirectoryExists(fsPath))
            throw new DirectoryNotFoundException();
        // Stored in directory form, ending with "/", so that a file name can be appended as it is.
        _workingDir = PathUtils.AbsolutePathToRelativeStreamingAssetsPath(fsPath.AsDirectory());
    }

    /// <summary>
    /// The file system itself holds no stream, so there is nothing to release here; the directory
    /// stays set.
    /// </summary>
    public override void Close() { }

    public override bool Exist(VFSPath filePath) => ShippedData.FileExists(_workingDir + filePath);

    /// <summary>
    /// Mode, access and share have no effect: whatever the caller passes, the file is opened for
    /// reading.
    /// </summary>
    public override IVirtualFileStream GetStream(
        VFSPath filePath,
        FileMode mode = FileMode.Open,
        FileAccess access = FileAccess.Read,
        FileShare share = FileShare.Read
    ) => new SAStandardVirtualFileStream(ShippedData.OpenRead(_workingDir + filePath));

    public override IReadonlyVirtualFileStreamRequest GetReadonlyStreamAsync(VFSPath filePath) =>
        new SAStandardReadonlyVirtualFileStreamRequest(_workingDir + filePath);

    public override List<VFSPath> List(List<VFSPath> refs) => throw new NotSupportedException();

    public override string ToString() => new VFSPath(PathUtils.StreamingAssetsPath) + _workingDir;
}
