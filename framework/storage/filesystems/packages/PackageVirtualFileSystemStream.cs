namespace Ostrel.Core.FileSystems;

/// <summary>
/// A reader's view of the package stream. Readers may share that stream, so each holds the lock from its seek to its last read.
/// </summary>
internal sealed class PackageVirtualFileSystemStream(Stream origin, bool leaveOpen, Lock packageLock) : VirtualFileStream
{
    protected override Stream Content => origin;

    public void Lock() => packageLock.Enter();

    public void Unlock() => packageLock.Exit();

    protected override void Dispose(bool disposing)
    {
        if (!leaveOpen)
            origin.Dispose();
        base.Dispose(disposing);
    }
}
