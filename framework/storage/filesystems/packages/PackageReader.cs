/*
 * Turns the stored form of a package back into the two parallel lists that the file system works
 * with. The order is forced: the header locates the table, and the table's last entry locates the
 * block with the names. The caller owns the package stream and gets it back open.
 */
using System.Text;

namespace Ostrel.Core.FileSystems;

/// <summary>Reads and validates a package's header, block table and file list. Every size is checked against the stream's length.</summary>
internal static class PackageReader
{
    /// <summary>Path i names block i; the last block is the file list.</summary>
    public static (List<PackageBlockInfo> Blocks, List<VFSPath> Paths) Read(PackageVirtualFileSystemStream package)
    {
        using var reader = new BinaryReader(package, Encoding.UTF8, leaveOpen: true);
        var blocks = ReadBlockTable(reader, ReadHeader(reader));
        var paths = ReadFileList(package, blocks[^1]);
        // Paths and blocks are matched by index alone, so a count that differs would give files
        // the wrong contents.
        return paths.Count == blocks.Count ? (blocks, paths) : throw new PackageFileSystemFileListDataErrorException();
    }

    private static PackageHeader ReadHeader(BinaryReader reader)
    {
        // Without this test, a short or empty file would end in an EndOfStreamException instead of
        // a header error.
        if (reader.BaseStream.Length < PackageHeader.Size)
            throw new PackageFileSystemHeaderDataErrorException();
        reader.BaseStream.Position = 0;
        var header = PackageHeader.Read(reader);
        return ValidateHeader(header) ? header : throw new PackageFileSystemHeaderDataErrorException();
    }

    /// <summary>
    /// Int128 keeps the sum from wrapping: an offset of long.MaxValue plus a size of 1 would turn
    /// negative as a long and pass. A negative table size can pass here and is refused by
    /// ReadBlockTable.
    /// </summary>
    private static bool ValidateHeader(PackageHeader header) =>
        header is { Id: PackageFileSystemConst.Id, Version: PackageFileSystemConst.Version }
        && header is { TotalSize: > PackageHeader.Size, BlockOffset: >= PackageHeader.Size, BlockSize: >= 0 }
        && header.BlockTableSize % PackageBlockInfo.Size == 0
        && header.BlockTableOffset >= (Int128)header.BlockOffset + header.BlockSize;

    private static List<PackageBlockInfo> ReadBlockTable(BinaryReader reader, PackageHeader header)
    {
        // The offset is at least 80 by now, so the subtraction cannot overflow. An offset past the
        // end makes the difference negative, which refuses even a size of 0.
        if (header.BlockTableSize < 0 || header.BlockTableSize > reader.BaseStream.Length - header.BlockTableOffset)
            throw new PackageFileSystemBlockTableDataErrorException();
        reader.BaseStream.Position = header.BlockTableOffset;
        var blocks = new List<PackageBlockInfo>();
        for (long left = header.BlockTableSize; left > 0; left -= PackageBlockInfo.Size)
            blocks.Add(PackageBlockInfo.Read(reader));
        return blocks;
    }

    private static List<VFSPath> ReadFileList(PackageVirtualFileSystemStream package, PackageBlockInfo block)
    {
        var content = PackageBlocks.Read(package, block);
        try
        {
            // The rented array may be longer than the content, so the reader is limited to Count
            // bytes.
            using var reader = new BinaryReader(new MemoryStream(content.Array!, 0, content.Count));
            var paths = new List<VFSPath>();
            while (reader.BaseStream.Position < content.Count)
            {
                int length = reader.ReadInt32();
                long left = content.Count - reader.BaseStream.Position;
                // ReadBytes would return a shorter array at the end without an error, so the
                // length is checked first.
                if (length < 0 || length > left)
                    throw new PackageStreamDataErrorException(left, length);
                paths.Add(Encoding.UTF8.GetString(reader.ReadBytes(length)));
            }
            // The list was built before its own name was added, so the name is restored here:
            // three files give three stored names and four blocks.
            paths.Add(PackageFileSystemConst.FileListFileName);
            return paths;
        }
        finally
        {
            BufferPool.Shared.Return(content.Array!);
        }
    }
}
