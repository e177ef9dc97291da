namespace Ostrel.Core.FileSystems;

public abstract class VirtualFileSystem : IVirtualFileSystem
{
    public abstract event OnGetStreamEventHandler? OnGetStream;

    public abstract override string ToString();

    public virtual void Dispose() => Close();

    public abstract void Open(VFSPath fsPath);
    public abstract void Close();
    public abstract bool Exist(VFSPath filePath);
    public abstract IVirtualFileStream GetStream(
        VFSPath filePath,
        FileMode mode = FileMode.Open,
        FileAccess access = FileAccess.Read,
        FileShare share = FileShare.Read
    );
    public abstract IReadonlyVirtualFileStreamRequest GetReadonlyStreamAsync(VFSPath filePath);

    public virtual List<VFSPath> List() => List([]);

    public abstract List<VFSPath> List(List<VFSPath> refs);
}
