using ZstdSharp;

namespace Ostrel.Core.Compress.Services;

/// <summary>Reads and writes one zstd frame.</summary>
public sealed class ZStdCompressService : CompressService
{
    public override void Compress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        var options = Options as ZStdCompressOptions ?? new();
        using var encoder = new CompressionStream(output, options.Level, leaveOpen: true);
        // When it knows the input size, the encoder allocates smaller tables for small blocks.
        if (input.CanSeek)
            encoder.SetPledgedSrcSize((ulong)Math.Max(0, input.Length - input.Position));
        input.CopyTo(encoder, ChunkSize);
    }

    public override void Decompress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        using var decoder = new DecompressionStream(input, leaveOpen: true);
        decoder.CopyTo(output, ChunkSize);
    }
}
