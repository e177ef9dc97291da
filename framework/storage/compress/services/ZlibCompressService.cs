using System.Buffers;
using System.IO.Compression;

namespace Ostrel.Core.Compress.Services;

/// <summary>Raw DEFLATE, without the header and the checksum of zlib.</summary>
public sealed class ZlibCompressService : CompressService
{
    private static ReadOnlySpan<byte> EmptyFinalBlock => [0x03, 0x00];

    public override void Compress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        var options = Options as ZlibCompressOptions ?? new();
        int first = input.ReadByte();
        if (first < 0)
        {
            // Without input the encoder writes nothing, which is no valid stream.
            output.Write(EmptyFinalBlock);
            return;
        }
        using var encoder = new DeflateStream(output, new ZLibCompressionOptions { CompressionLevel = options.Level }, leaveOpen: true);
        encoder.WriteByte((byte)first);
        input.CopyTo(encoder, ChunkSize);
    }

    public override void Decompress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        using var decoder = new DeflateStream(new CodecInput(input), CompressionMode.Decompress, leaveOpen: true);
        // The decoder's CopyTo reads to the end of the input; Read stops at the final block.
        byte[] chunk = ArrayPool<byte>.Shared.Rent(ChunkSize);
        for (int count; (count = decoder.Read(chunk, 0, ChunkSize)) > 0; )
            output.Write(chunk, 0, count);
        ArrayPool<byte>.Shared.Return(chunk);
    }
}
