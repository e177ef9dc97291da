/*
 * Describes the fixed start of a package as ten 64-bit integers in declaration order. Of computes
 * the layout for a flush, Write stores it, and Read restores it without any check, which is left
 * to PackageReader. A new field has to go into Read, Write and Size alike.
 */
namespace Ostrel.Core.FileSystems;

/// <summary>The beginning of a package. The stored blocks follow it, then their table.</summary>
public readonly record struct PackageHeader(
    long Id,
    long Version,
    long TotalSize,
    long BlockTableOffset,
    long BlockTableSize,
    long BlockOffset,
    long BlockSize,
    long Reserved1 = 0,
    long Reserved2 = 0,
    long Reserved3 = 0
)
{
    /// <summary>
    /// Ten fields of 8 bytes, which is also the offset of the first block.
    /// </summary>
    internal const int Size = 80;

    public static int GetMarshalSize() => Size;

    internal static PackageHeader Of(IReadOnlyCollection<PackageBlockInfo> blocks)
    {
        // Blocks of 100 and 50 compressed bytes put the table at 80 + 150 = 230.
        long data = blocks.Sum(block => block.CompressedSize);
        long table = (long)blocks.Count * PackageBlockInfo.Size;
        return new(PackageFileSystemConst.Id, PackageFileSystemConst.Version, Size + data + table, Size + data, table, Size, data);
    }

    internal static PackageHeader Read(BinaryReader reader)
    {
        // Arguments are evaluated from left to right, so the calls must match the declared field
        // order.
        return new(Next(), Next(), Next(), Next(), Next(), Next(), Next(), Next(), Next(), Next());

        long Next() => reader.ReadInt64();
    }

    internal void Write(BinaryWriter writer)
    {
        ReadOnlySpan<long> fields =
        [
            Id,
            Version,
            TotalSize,
            BlockTableOffset,
            BlockTableSize,
            BlockOffset,
            BlockSize,
            Reserved1,
            Reserved2,
            Reserved3,
        ];
        foreach (long field in fields)
            writer.Write(field);
    }
}
