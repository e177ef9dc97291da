using K4os.Compression.LZ4;
using K4os.Compression.LZ4.Streams;

namespace Ostrel.Core.Compress.Services;

/// <summary>Reads and writes one LZ4 frame.</summary>
public sealed class LZ4CompressService : CompressService
{
    public override void Compress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        var options = Options as LZ4CompressOptions ?? new();
        using var encoder = LZ4Stream.Encode(output, (LZ4Level)options.Level, leaveOpen: true);
        // The frame begins with the first write, and an empty input needs a frame too.
        encoder.Write([], 0, 0);
        input.CopyTo(encoder, ChunkSize);
    }

    public override void Decompress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        using var decoder = LZ4Stream.Decode(input, leaveOpen: true);
        decoder.CopyTo(output, ChunkSize);
    }
}
