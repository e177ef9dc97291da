using System.Text;
using Ostrel.Core.Compress.Services;

namespace Ostrel.Core.Compress.BlockBasedCompression;

/// <summary>The beginning of a record. The stored blocks follow it, then their table.</summary>
public class BlockBasedCompressionHeader
{
    private const int Md5Length = 32;

    public long Id { get; set; }
    public long Version { get; set; }
    public CompressType CompressType { get; set; } = CompressType.LZMA;
    public int BlockSize { get; set; } = BlockBasedCompressionConst.DefaultBlockSize;
    public int BlockCount { get; set; }

    /// <summary>Counted from the beginning of the stream, not of the record.</summary>
    public long BlockTableOffset { get; set; }

    /// <summary>The digest of the whole uncompressed data.</summary>
    public string Md5 { get; set; } = "";

    public static int GetMarshalSize() => 68;

    internal static BlockBasedCompressionHeader Read(BinaryReader reader) =>
        new()
        {
            Id = reader.ReadInt64(),
            Version = reader.ReadInt64(),
            CompressType = (CompressType)reader.ReadInt32(),
            BlockSize = reader.ReadInt32(),
            BlockCount = reader.ReadInt32(),
            BlockTableOffset = reader.ReadInt64(),
            Md5 = Encoding.ASCII.GetString(reader.ReadBytes(Md5Length)),
        };

    internal void Write(BinaryWriter writer)
    {
        writer.Write(BlockBasedCompressionConst.Id);
        writer.Write(BlockBasedCompressionConst.Version);
        writer.Write((int)CompressType);
        writer.Write(BlockSize);
        writer.Write(BlockCount);
        writer.Write(BlockTableOffset);
        writer.Write(Encoding.ASCII.GetBytes(Md5));
    }
}
