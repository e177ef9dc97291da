namespace Ostrel.Core.FileSystems;

public delegate void OnGetPackageBlockEventHandler(VFSPath vfsPath, VFSPath filePath);

/// <summary>
/// A file system in one package file. Scrambling and compression types are values of <see cref="BlockFlags"/>, or 0 for none.
/// </summary>
public interface IPackageVirtualFileSystem : IVirtualFileSystem
{
    void Open(Stream stream, bool leaveOpen = false);
    VFSPath PackageFilePath { get; }
    PackageBlockInfo GetBlockInfo(VFSPath filePath);

    /// <summary>The path on the disk is also the name in the package.</summary>
    void AddFile(VFSPath filePath);
    void AddFile(VFSPath filePath, long encryptType, long encryptKey, long compressType);

    /// <summary>The file can be read after the next flush.</summary>
    void AddStream(VFSPath filePath, Stream stream);
    void AddStream(VFSPath filePath, Stream stream, long encryptType, long encryptKey, long compressType);
    void DeleteFile(VFSPath filePath);

    /// <summary>Writes pending changes. Only a clean flush frees the space of deleted files.</summary>
    void Flush(bool clean = false);
    bool ReadOnly { get; }
    event OnGetPackageBlockEventHandler? OnGetBlock;
}
