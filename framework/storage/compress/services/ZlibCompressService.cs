using System.IO.Compression;

namespace Ostrel.Core.Compress.Services;

/// <summary>Raw DEFLATE, without the header and the checksum of zlib.</summary>
public sealed class ZlibCompressService : CompressService
{
    public override void Compress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        var options = Options as ZlibCompressOptions ?? new();
        using var encoder = new DeflateStream(output, new ZLibCompressionOptions { CompressionLevel = options.Level }, leaveOpen: true);
        input.CopyTo(encoder, ChunkSize);
    }

    public override void Decompress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        using var decoder = new DeflateStream(input, CompressionMode.Decompress, leaveOpen: true);
        decoder.CopyTo(output, ChunkSize);
    }
}
