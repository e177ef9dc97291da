/*
 * Serves the files of a package by name and tracks changes until a flush. Opening reads the table
 * and the names into two parallel lists, from which Rehash builds the map for lookups. A read
 * finds its block in the map, gets a view of the package from GetVPKStream and loads the whole
 * block into memory. Changes touch only the lists and the map; Flush writes them out, and Close
 * flushes before it clears the state.
 */
namespace Ostrel.Core.FileSystems;

/// <summary>
/// A package file. Any number of threads may read at once; opening, closing, changing and flushing must run alone.
/// Opened from a path, it holds no file handle between operations.
/// </summary>
public partial class PackageVirtualFileSystem : VirtualFileSystem, IPackageVirtualFileSystem
{
    /// <summary>
    /// Handed to each view that GetVPKStream makes. Views of a caller's stream share one position,
    /// so a seek and its reads must not mix with another reader's.
    /// </summary>
    private readonly Lock _vfsMonitorLock = new();

    // Path i names block i. The map holds the indexes of the blocks that are not deleted.
    private List<PackageBlockInfo> _blockInfos = [];
    private List<VFSPath> _filePathList = [];
    private readonly Dictionary<VFSPath, int> _filePathMap = [];

    /// <summary>The caller's stream, or the file of a new package until its first flush.</summary>
    private Stream? _vpkStream;
    private bool _opened;
    /// <summary>
    /// Lets a second Close return quietly, while Close on a package that never opened throws in
    /// Flush.
    /// </summary>
    private bool _closed;
    /// <summary>
    /// True while the lists hold changes that are not written; Flush does nothing without it.
    /// </summary>
    private bool _dirty;
    private bool _leaveOpen;
    /// <summary>
    /// Decides whether reads share the caller's stream or open the file anew, and whether a flush
    /// writes into that stream or replaces the file.
    /// </summary>
    private bool _openFromStream;

    /// <summary>
    /// Raised on the calling thread after the lookup and before the block is read, with the
    /// original and the compressed size.
    /// </summary>
    public override event OnGetStreamEventHandler? OnGetStream;
    public event OnGetPackageBlockEventHandler? OnGetBlock;

    /// <summary>Reports the step of a flush, its progress and its total.</summary>
    public event Action<ProcessState, float, float>? OnProgress;

    public VFSPath PackageFilePath { get; protected set; }
    public bool ReadOnly { get; protected set; }

    /// <summary>An open, empty package. Its file stays empty until something is added and flushed.</summary>
    public static PackageVirtualFileSystem CreatePackage(VFSPath savePath) =>
        File.Exists(savePath)
            ? throw new FileAlreadyExistException(savePath)
            : new()
            {
                PackageFilePath = savePath,
                _vpkStream = new FileStream(savePath, FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Read),
                _opened = true,
            };

    public override void Open(VFSPath fsPath)
    {
        // Only _opened is tested, so a closed package can be opened again.
        ThrowIfOpened();
        PackageFilePath = fsPath;
        InternalOpen(null, leaveOpen: false);
    }

    public virtual void Open(Stream stream, bool leaveOpen = false)
    {
        ThrowIfOpened();
        PackageFilePath = "(Streaming)";
        ArgumentNullException.ThrowIfNull(stream);
        InternalOpen(stream, leaveOpen);
    }

    public override void Close()
    {
        if (_closed)
            return;
        // Must come first, since it needs the lists and the stream. If it throws, the clearing
        // below is skipped.
        Flush();
        _blockInfos.Clear();
        _filePathList.Clear();
        _filePathMap.Clear();
        // After a flush, a package with a path has no stream here; a new one that was never
        // flushed still holds its file.
        if (!_leaveOpen)
            _vpkStream?.Dispose();
        _vpkStream = null;
        (_opened, _closed) = (false, true);
    }

    /// <summary>Unlike <see cref="Close"/>, accepts a package that never opened, so that <c>using</c> does not hide why it did not.</summary>
    public override void Dispose()
    {
        if (_opened)
            Close();
    }

    public override bool Exist(VFSPath filePath)
    {
        ThrowIfNotOpened();
        return _filePathMap.ContainsKey(filePath);
    }

    public override IVirtualFileStream GetStream(
        VFSPath filePath,
        FileMode mode = FileMode.Open,
        FileAccess access = FileAccess.Read,
        FileShare share = FileShare.Read
    )
    {
        ThrowIfNotOpened();
        // The lookup precedes the argument checks, so a missing file is reported before an
        // unsupported mode.
        var block = GetBlockInfoInternal(filePath);
        if (mode != FileMode.Open)
            throw new FileSystemNotSupportedException("Only 'FileMode.Open'  is supported in package virtual file system.");
        if (access != FileAccess.Read)
            throw new FileSystemNotSupportedException("Only 'FileAccess.Read' is supported in package virtual file system.");
        OnGetStream?.Invoke(PackageFilePath, filePath, block.OriginalSize, block.CompressedSize);
        // Open disposes the view once the block is in memory. This closes a file opened for the
        // read but leaves a caller's stream open.
        return PackageVirtualFileStream.Open(GetVPKStream(), block);
    }

    public override IReadonlyVirtualFileStreamRequest GetReadonlyStreamAsync(VFSPath filePath)
    {
        ThrowIfNotOpened();
        var block = GetBlockInfoInternal(filePath);
        OnGetStream?.Invoke(PackageFilePath, filePath, block.OriginalSize, block.CompressedSize);
        // The lookup and the opening of the package happen before the worker starts, so their
        // exceptions reach the caller directly.
        return new PackageReadonlyVirtualFileStreamRequest(GetVPKStream(), block);
    }

    public virtual PackageBlockInfo GetBlockInfo(VFSPath filePath)
    {
        ThrowIfNotOpened();
        OnGetBlock?.Invoke(PackageFilePath, filePath);
        return GetBlockInfoInternal(filePath);
    }

    public override List<VFSPath> List(List<VFSPath> refs)
    {
        ThrowIfNotOpened();
        // Deleted blocks keep their place in the lists until a clean flush, so they are filtered
        // by index. The names are appended to what refs already holds.
        refs.AddRange(_filePathList.Where((path, i) => !_blockInfos[i].IsDeleted && !IsFileList(path)));
        return refs;
    }

    public override string ToString() => PackageFilePath;

    private static bool IsFileList(VFSPath path) => path.GetValue() == PackageFileSystemConst.FileListFileName;

    private void InternalOpen(Stream? stream, bool leaveOpen)
    {
        (_vpkStream, _openFromStream, _leaveOpen) = (stream, stream != null, leaveOpen);
        // _opened is set only after reading and hashing succeed, so a damaged package leaves it
        // false.
        using (var package = GetVPKStream())
            (_blockInfos, _filePathList) = PackageReader.Read(package);
        Rehash();
        (_opened, _closed) = (true, false);
    }

    /// <summary>
    /// The sharing flags have to allow writing, because a new package keeps its own write handle
    /// until the first flush.
    /// </summary>
    private PackageVirtualFileSystemStream GetVPKStream() =>
        _openFromStream
            ? new(_vpkStream!, leaveOpen: true, _vfsMonitorLock)
            : new(
                new FileStream(PackageFilePath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete),
                leaveOpen: false,
                _vfsMonitorLock
            );

    private PackageBlockInfo GetBlockInfoInternal(VFSPath filePath) =>
        _filePathMap.TryGetValue(filePath, out int index) ? _blockInfos[index] : throw new PackageFileSystemFileNotFoundException(filePath);

    /// <summary>
    /// Needed whenever indexes shift. Blocks a, b (deleted), b give a = 0 and b = 2, so a name can
    /// be added again after its deletion. Add throws if two live blocks have the same name.
    /// </summary>
    private void Rehash()
    {
        _filePathMap.Clear();
        for (int i = 0; i < _blockInfos.Count; i++)
            if (!_blockInfos[i].IsDeleted)
                _filePathMap.Add(_filePathList[i], i);
    }

    private void ThrowIfOpened()
    {
        if (_opened)
            throw new FileSystemAlreadyOpenedException();
    }

    private void ThrowIfNotOpened()
    {
        if (!_opened)
            throw new FileSystemNotOpenedException();
    }
}
