namespace Ostrel.Core.Compress.BlockBasedCompression;

/// <param name="BlockOffset">Where the stored bytes lie, counted from the beginning of the stream.</param>
/// <param name="Compressed">False when the block is stored raw.</param>
public sealed record BlockBasedCompressionBlockInfo(int BlockIndex, long BlockOffset, int OriginSize, int CompressedSize, bool Compressed)
{
    internal const int MarshalSize = 21;

    internal static BlockBasedCompressionBlockInfo Read(BinaryReader reader) =>
        new(reader.ReadInt32(), reader.ReadInt64(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadBoolean());

    internal void Write(BinaryWriter writer)
    {
        writer.Write(BlockIndex);
        writer.Write(BlockOffset);
        writer.Write(OriginSize);
        writer.Write(CompressedSize);
        writer.Write(Compressed);
    }
}
