using Ostrel.Core.Compress.Services;

namespace Ostrel.Core.Compress.BlockBasedCompression;

public class BlockBasedCompressionOptions
{
    public CompressType CompressType { get; set; } = CompressType.LZMA;

    /// <summary>Null for the service's defaults.</summary>
    public CompressServiceOptions? CompressOptions { get; set; }

    /// <summary>Uncompressed bytes in a block, at least 1.</summary>
    public int BlockSize { get; set; } = BlockBasedCompressionConst.DefaultBlockSize;
}
