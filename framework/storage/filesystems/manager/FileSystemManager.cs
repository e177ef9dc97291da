using System.Collections;
using System.Collections.Immutable;
using Ostrel.Core.Base;

namespace Ostrel.Core.FileSystems;

/// <inheritdoc cref="IFileSystemManager"/>
public class FileSystemManager : BaseObject, IFileSystemManager
{
    // The list is immutable and replaced as a whole, so that lookups need no lock.
    private ImmutableList<IVirtualFileSystem> _fileSystems = [];

    private ImmutableList<IVirtualFileSystem> Mounted => Volatile.Read(ref _fileSystems);

    public IVirtualFileSystem AddFileSystem(VFSPath vfsPath) =>
        Mount(
            vfsPath.GetExtension() == PackageFileSystemConst.Ext ? new PackageVirtualFileSystem() : new StandardVirtualFileSystem(),
            vfsPath
        );

    public void AddFileSystem(IVirtualFileSystem virtualFileSystem) =>
        ImmutableInterlocked.Update(ref _fileSystems, all => all.Add(virtualFileSystem));

    public void RemoveFileSystem(IVirtualFileSystem virtualFileSystem) =>
        ImmutableInterlocked.Update(ref _fileSystems, all => all.Remove(virtualFileSystem, ReferenceEqualityComparer.Instance));

    public IVirtualFileStream? GetStream(VFSPath path, FileMode mode = FileMode.Open) => HolderOf(path)?.GetStream(path, mode);

    public IReadonlyVirtualFileStreamRequest? GetReadonlyStreamAsync(VFSPath fileName) =>
        HolderOf(fileName)?.GetReadonlyStreamAsync(fileName);

    public IEnumerator<IVirtualFileSystem> GetEnumerator()
    {
        foreach (var fileSystem in Mounted)
            yield return fileSystem;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public string ReadAllText(VFSPath path)
    {
        using var stream = GetStream(path);
        return stream?.ReadAllText() ?? "";
    }

    public byte[]? ReadAllBytes(VFSPath path)
    {
        using var stream = GetStream(path);
        return stream?.ReadAllBytes();
    }

    public ITextAsyncRequest ReadAllTextAsync(VFSPath path)
    {
        var request = new TextAsyncRequest(this);
        request.Create(path);
        return request;
    }

    public IBytesAsyncRequest ReadAllBytesAsync(VFSPath path)
    {
        var request = new BytesAsyncRequest(this);
        request.Create(path);
        return request;
    }

    protected IVirtualFileSystem Mount(IVirtualFileSystem fileSystem, VFSPath vfsPath)
    {
        fileSystem.Open(vfsPath);
        AddFileSystem(fileSystem);
        return fileSystem;
    }

    protected override void OnCreate() => _fileSystems = [];

    protected override void OnDestroy()
    {
        foreach (var fileSystem in Interlocked.Exchange(ref _fileSystems, []))
            fileSystem.Close();
    }

    private IVirtualFileSystem? HolderOf(VFSPath path) => Mounted.Find(fileSystem => fileSystem.Exist(path));
}
