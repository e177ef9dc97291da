namespace Ostrel.Core.FileSystems;

/// <summary>An entry of the block table: where one file lies in the package and how it is stored.</summary>
public readonly record struct PackageBlockInfo(long Flags, long Offset, long OriginalSize, long CompressedSize, long EncryptKey)
{
    internal const int Size = 40;

    /// <summary>The pending operation; it is not written to the file.</summary>
    public BlockOpFlags OpFlags { get; init; }

    /// <summary>The stored bytes of a new block, until they are written.</summary>
    public byte[]? RawData { get; init; }

    internal bool IsNew => OpFlags == BlockOpFlags.New;
    internal bool IsDeleted => Has(BlockFlags.BlockDeleted) || OpFlags == BlockOpFlags.Deleted;

    public static int GetMarshalSize() => Size;

    internal bool Has(long flags) => (Flags & flags) != 0;

    internal static PackageBlockInfo Read(BinaryReader reader) =>
        new(reader.ReadInt64(), reader.ReadInt64(), reader.ReadInt64(), reader.ReadInt64(), reader.ReadInt64());

    internal void Write(BinaryWriter writer)
    {
        foreach (long field in (ReadOnlySpan<long>)[Flags, Offset, OriginalSize, CompressedSize, EncryptKey])
            writer.Write(field);
    }
}
