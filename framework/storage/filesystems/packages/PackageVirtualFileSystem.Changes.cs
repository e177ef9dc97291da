using GameEngine;

namespace Ostrel.Core.FileSystems;

public partial class PackageVirtualFileSystem
{
    public virtual void AddFile(VFSPath filePath) => AddFile(filePath, 0, 0, 0);

    public virtual void AddFile(VFSPath filePath, long encryptType, long encryptKey, long compressType)
    {
        using var file = File.OpenRead(filePath);
        AddStream(filePath, file, encryptType, encryptKey, compressType);
    }

    public virtual void AddStream(VFSPath filePath, Stream stream) => AddStream(filePath, stream, 0, 0, 0);

    public virtual void AddStream(VFSPath filePath, Stream stream, long encryptType, long encryptKey, long compressType)
    {
        ThrowIfReadOnly();
        ArgumentNullException.ThrowIfNull(filePath.GetValue(), nameof(filePath));
        if (Exist(filePath) || IsFileList(filePath))
            throw new FileAlreadyExistException(filePath);
        _blockInfos.Add(PackageBlocks.CalculateBlockInfo(stream, encryptType, encryptKey, compressType));
        _filePathList.Add(filePath);
        _filePathMap.Add(filePath, _blockInfos.Count - 1);
        Dirty();
    }

    public virtual void DeleteFile(VFSPath filePath)
    {
        ThrowIfReadOnly();
        if (!_filePathMap.Remove(filePath, out int index))
            return;
        if (_blockInfos[index].IsNew)
        {
            _blockInfos.RemoveAt(index);
            _filePathList.RemoveAt(index);
            Rehash();
        }
        else
            _blockInfos[index] = _blockInfos[index] with { OpFlags = BlockOpFlags.Deleted };
        Dirty();
    }

    public virtual void Flush(bool clean = false)
    {
        ThrowIfNotOpened();
        if (!_dirty)
            return;
        ThrowIfReadOnly();
        var writer = new PackageWriter(_blockInfos, _filePathList, clean, OnProgress);
        var package = _vpkStream ?? new FileStream(PackageFilePath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read);
        try
        {
            if (!_openFromStream)
                ReplaceFile(writer, package);
            else if (writer.MovesBlocks)
                RewriteStream(writer, package);
            else
                writer.Write(package, package);
        }
        finally
        {
            if (!_openFromStream)
            {
                _vpkStream = null;
                package.Dispose();
            }
        }
        // The lists change only after the write has succeeded, so that a failed flush can be retried.
        (_blockInfos, _filePathList, _dirty) = (writer.Blocks, writer.Paths, false);
        Rehash();
    }

    /// <summary>
    /// Writes a temporary file with the same permissions, then moves it over the package. Even a single new block would overwrite the table in
    /// place, and a failure half-way would lose every file.
    /// </summary>
    private void ReplaceFile(PackageWriter writer, Stream package)
    {
        string file =
            File.ResolveLinkTarget(Path.GetFullPath(PackageFilePath), returnFinalTarget: true)?.FullName ?? PackageFilePath.GetValue();
        string temporary = $"{file}.{Guid.NewGuid():N}.tmp";
        try
        {
            using (var copy = File.Create(temporary))
            {
                if (!OperatingSystem.IsWindows())
                    File.SetUnixFileMode(copy.SafeFileHandle, File.GetUnixFileMode(file));
                writer.Write(package, copy);
                copy.Flush(flushToDisk: true);
            }
            package.Dispose();
            SafeFile.WhenFree(() => File.Move(temporary, file, overwrite: true));
        }
        finally
        {
            File.Delete(temporary);
        }
    }

    private void RewriteStream(PackageWriter writer, Stream package)
    {
        using var copy = File.Create(Path.GetTempFileName(), VirtualFileStream.BufferSize, FileOptions.DeleteOnClose);
        writer.Write(package, copy);
        // A stream that cannot grow fails here, before anything is overwritten.
        package.SetLength(Math.Max(package.Length, copy.Length));
        try
        {
            copy.Position = package.Position = 0;
            copy.CopyTo(package);
            package.SetLength(copy.Length);
            package.Flush();
        }
        catch
        {
            // The blocks no longer match the table, so another flush would mix up the files' contents.
            _dirty = false;
            Close();
            throw;
        }
    }

    /// <summary>The first change makes the stored file list obsolete, so its block is marked deleted.</summary>
    private void Dirty()
    {
        _dirty = true;
        if (_filePathMap.Remove(PackageFileSystemConst.FileListFileName, out int index))
            _blockInfos[index] = _blockInfos[index] with { Flags = _blockInfos[index].Flags | BlockFlags.BlockDeleted };
    }

    private void ThrowIfReadOnly()
    {
        if (ReadOnly)
            throw new FileSystemNotSupportedException("File system is readonly.");
    }
}
