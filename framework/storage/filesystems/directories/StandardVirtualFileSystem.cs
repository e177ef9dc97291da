namespace Ostrel.Core.FileSystems;

/// <summary>A directory on the disk. One that was opened by a relative path can be read but not listed.</summary>
public class StandardVirtualFileSystem : VirtualFileSystem
{
    private VFSPath _workingDir;

    public override event OnGetStreamEventHandler? OnGetStream;

    public override void Open(VFSPath fsPath)
    {
        if (!Directory.Exists(fsPath))
            throw new DirectoryNotFoundException();
        _workingDir = fsPath.AsDirectory();
    }

    public override void Close() { }

    public override bool Exist(VFSPath filePath) => File.Exists(Locate(filePath));

    public override IVirtualFileStream GetStream(
        VFSPath filePath,
        FileMode mode = FileMode.Open,
        FileAccess access = FileAccess.Read,
        FileShare share = FileShare.Read
    ) => new StandardVirtualFileStream(OpenFile(filePath, mode, access, share));

    public override IReadonlyVirtualFileStreamRequest GetReadonlyStreamAsync(VFSPath filePath) =>
        new StandardReadonlyVirtualFileStreamRequest(OpenFile(filePath, FileMode.Open, FileAccess.Read, FileShare.Read));

    public override List<VFSPath> List(List<VFSPath> refs)
    {
        TravelDirectory(new(_workingDir), refs);
        return refs;
    }

    public override string ToString() => _workingDir;

    // Without a working directory, joining would name files below the root of the disk.
    private VFSPath Locate(VFSPath filePath) =>
        _workingDir.GetValue() == null ? throw new FileSystemNotOpenedException() : _workingDir + filePath;

    private FileStream OpenFile(VFSPath filePath, FileMode mode, FileAccess access, FileShare share)
    {
        if (filePath.GetValue() == "")
            throw new ArgumentNullException(nameof(filePath));
        if (filePath.GetValue() == null)
            throw new ArgumentException("file path cannot be empty.", nameof(filePath));
        if (!Exist(filePath))
            throw new FileNotFoundException($"File not found: /{filePath}");
        var file = File.Open(Locate(filePath), mode, access, share);
        OnGetStream?.Invoke(_workingDir, filePath, file.Length, file.Length);
        return file;
    }

    private void TravelDirectory(DirectoryInfo directory, List<VFSPath> refs)
    {
        foreach (var file in directory.EnumerateFiles())
            refs.Add(new VFSPath(file.FullName).GetRelative(_workingDir));
        foreach (var below in directory.EnumerateDirectories())
            TravelDirectory(below, refs);
    }
}
