/*
 * Plans a flush in the constructor and carries it out in Write. Keep gives every retained block
 * its new offset, and the new file list is built from the collected paths and placed last. The
 * caller reads MovesBlocks to choose between writing in place and writing a copy, and takes over
 * Blocks and Paths once Write has succeeded.
 */
using System.Text;

namespace Ostrel.Core.FileSystems;

/// <summary>One flush of a package: works out where every block belongs, then writes it. The package's own lists stay untouched.</summary>
internal sealed class PackageWriter
{
    private const int CopyChunkSize = 128 << 10;

    /// <summary>
    /// Entry i is the block as it was, with its old offset or its new data; Blocks[i] is the same
    /// block at its new place.
    /// </summary>
    private readonly List<PackageBlockInfo> _kept = [];
    private readonly int _countWithDropped;
    private readonly Action<ProcessState, float, float>? _onProgress;

    /// <param name="clean">Leaves out the deleted blocks.</param>
    public PackageWriter(List<PackageBlockInfo> blocks, List<VFSPath> paths, bool clean, Action<ProcessState, float, float>? onProgress)
    {
        _onProgress = onProgress;
        // The extra one is the new file list. Dropped blocks stay counted, so the progress total
        // is the same with or without clean.
        _countWithDropped = blocks.Count + 1;
        foreach (var (block, path) in blocks.Zip(paths))
            if (!(clean && block.IsDeleted))
                Keep(block, path);
        // Has to follow the loop: the list covers the paths kept so far, and PackageReader takes
        // the last block for the file list. The argument is computed before Keep adds the list's
        // own name.
        Keep(FileListBlock(), PackageFileSystemConst.FileListFileName);
    }

    /// <summary>The table after the flush.</summary>
    public List<PackageBlockInfo> Blocks { get; } = [];
    public List<VFSPath> Paths { get; } = [];

    /// <summary>True when stored blocks get new offsets, so that the package cannot be written in place.</summary>
    public bool MovesBlocks => _kept.Zip(Blocks).Any(pair => !pair.First.IsNew && pair.First.Offset != pair.Second.Offset);

    /// <summary>Writes the package. When both streams are the same, the blocks that are stored already are passed over.</summary>
    public void Write(Stream source, Stream target)
    {
        // A damaged entry would misplace every block behind it.
        long length = source.Length;
        foreach (var block in _kept.Where(block => !block.IsNew))
            if (block.Offset < 0 || block.CompressedSize < 0 || block.CompressedSize > length - block.Offset)
                throw new PackageStreamDataErrorException(length, block.Offset + block.CompressedSize);
        var header = PackageHeader.Of(Blocks);
        using var writer = new BinaryWriter(target, Encoding.UTF8, leaveOpen: true);
        WriteHeader(writer, header);
        WriteBlockData(source, target);
        // Cuts off whatever lay behind the last block. In place, an old table longer than the new
        // one would otherwise leave a remainder.
        target.SetLength(header.BlockTableOffset);
        WriteBlockTable(writer, header);
    }

    private void Keep(PackageBlockInfo block, VFSPath path)
    {
        // Blocks lie without gaps: sizes of 100 and 50 give the offsets 80 and 180, and the next
        // block starts at 230. A deleted block that is kept still takes up its space.
        long offset = Blocks is [.., var last] ? last.Offset + last.CompressedSize : PackageHeader.Size;
        // The new entry takes no OpFlags, so a deletion noted only there has to become a stored
        // flag.
        long flags = block.Flags | BlockFlags.BlockExists | (block.IsDeleted ? BlockFlags.BlockDeleted : 0);
        _kept.Add(block);
        Blocks.Add(new(flags, offset, block.OriginalSize, block.CompressedSize, block.EncryptKey));
        Paths.Add(path);
    }

    private PackageBlockInfo FileListBlock()
    {
        using var list = new BinaryWriter(new MemoryStream());
        foreach (var path in Paths)
        {
            // The length counts UTF-8 bytes, not characters, as PackageReader expects. "a.txt"
            // takes 4 + 5 = 9 bytes.
            byte[] name = Encoding.UTF8.GetBytes(path.GetValue());
            list.Write(name.Length);
            list.Write(name);
        }
        // Writing left the position at the end, where nothing remains to be read.
        list.BaseStream.Position = 0;
        return PackageBlocks.CalculateBlockInfo(list.BaseStream, 0, 0, PackageFileSystemConst.FileListCompressType);
    }

    private void WriteHeader(BinaryWriter writer, PackageHeader header)
    {
        _onProgress?.Invoke(ProcessState.WritingHeader, 0, 1);
        writer.BaseStream.Position = 0;
        header.Write(writer);
        _onProgress?.Invoke(ProcessState.WritingHeader, 1, 1);
    }

    private void WriteBlockData(Stream source, Stream target)
    {
        for (int i = 0; i < _kept.Count; i++)
        {
            // Set for every block, because a stored block that is passed over in place does not
            // move the position.
            target.Position = Blocks[i].Offset;
            if (_kept[i].IsNew)
                target.Write(_kept[i].RawData);
            else if (source != target)
                BufferedCopyTo(source, target, _kept[i].Offset, _kept[i].CompressedSize);
            _onProgress?.Invoke(ProcessState.WritingBlockData, i, _countWithDropped);
        }
    }

    private void WriteBlockTable(BinaryWriter writer, PackageHeader header)
    {
        writer.BaseStream.Position = header.BlockTableOffset;
        // Runs past the table to complete the progress: of five blocks with two dropped, four
        // entries are written, and rounds 4 and 5 only report.
        for (int i = 0; i < _countWithDropped; i++)
        {
            if (i < Blocks.Count)
                Blocks[i].Write(writer);
            _onProgress?.Invoke(ProcessState.WritingBlockInfo, i, _countWithDropped);
        }
    }

    private static void BufferedCopyTo(Stream from, Stream to, long offset, long count)
    {
        byte[] buffer = BufferPool.Shared.Rent(CopyChunkSize);
        from.Position = offset;
        // A count of 300,000 is copied as 131,072, 131,072 and 37,856 bytes; left then falls below
        // zero and ends the loop.
        for (long left = count; left > 0; left -= CopyChunkSize)
        {
            var chunk = buffer.AsSpan(0, (int)Math.Min(left, CopyChunkSize));
            // Throws if the source ends early, so a short block is not copied as if it were whole.
            from.ReadExactly(chunk);
            to.Write(chunk);
        }
        BufferPool.Shared.Return(buffer);
    }
}
