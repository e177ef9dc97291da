namespace Ostrel.Core.FileSystems;

/// <summary>Reads through mounted file systems; the first mounted one that holds a file serves it. All members are thread-safe.</summary>
public interface IFileSystemManager : IEnumerable<IVirtualFileSystem>
{
    /// <summary>Opens and mounts a package when the path ends in ".vpk", else a directory.</summary>
    IVirtualFileSystem AddFileSystem(VFSPath vfsPath);
    void AddFileSystem(IVirtualFileSystem virtualFileSystem);

    /// <summary>Leaves the file system open.</summary>
    void RemoveFileSystem(IVirtualFileSystem virtualFileSystem);
    IVirtualFileStream? GetStream(VFSPath path, FileMode mode = FileMode.Open);
    IReadonlyVirtualFileStreamRequest? GetReadonlyStreamAsync(VFSPath fileName);

    /// <summary>Returns an empty string when there is no such file.</summary>
    string ReadAllText(VFSPath path);
    byte[]? ReadAllBytes(VFSPath path);
    ITextAsyncRequest ReadAllTextAsync(VFSPath path);
    IBytesAsyncRequest ReadAllBytesAsync(VFSPath path);
}
