namespace Ostrel.Core.FileSystems;

/// <summary>Raised on the thread that opens the stream.</summary>
public delegate void OnGetStreamEventHandler(VFSPath vfsPath, VFSPath filePath, long originalSize, long compressedSize);

/// <summary>A source of files: a directory, a package, or the data shipped with the program.</summary>
public interface IVirtualFileSystem : IDisposable
{
    void Open(VFSPath fsPath);
    void Close();
    bool Exist(VFSPath filePath);

    /// <summary>Returns a stream at position 0, which the caller disposes.</summary>
    IVirtualFileStream GetStream(
        VFSPath filePath,
        FileMode mode = FileMode.Open,
        FileAccess access = FileAccess.Read,
        FileShare share = FileShare.Read
    );

    IReadonlyVirtualFileStreamRequest GetReadonlyStreamAsync(VFSPath filePath);
    List<VFSPath> List();

    /// <summary>Appends to <paramref name="refs"/> and returns it.</summary>
    List<VFSPath> List(List<VFSPath> refs);

    event OnGetStreamEventHandler? OnGetStream;
}
