/*
 * Encodes and decodes LZMA data with the coders of SharpCompress. Compress picks a window that
 * fits the input, writes the header itself and then feeds the encoder chunk by chunk. Decompress
 * checks the header, takes an idle decoder for its dictionary size or makes one, and puts it back
 * after use. Both directions accept only the sizes in LZMADictionarySize, and Compress needs an
 * input that knows its length.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Numerics;
using SharpCompress.Compressors.LZMA;

namespace Ostrel.Core.Compress.Services;

/// <summary>The ".lzma" layout: five property bytes, the input's whole length in eight, then LZMA data with an end marker.</summary>
public sealed class LZMACompressService : CompressService
{
    private const int PropertiesSize = 5;
    private const int HeaderSize = PropertiesSize + sizeof(long);
    private const int SmallestWindow = 4096;

    public static readonly LZMACompressOptions DefaultOptions = new()
    {
        Speed = LZMASpeed.Medium,
        DictionarySize = LZMADictionarySize.Small,
    };

    /// <summary>Idle decoders for each dictionary size that is supported.</summary>
    private static readonly FrozenDictionary<uint, ConcurrentQueue<Decoder>> DecoderCache = Enum.GetValues<LZMADictionarySize>()
        .ToFrozenDictionary(size => (uint)size, _ => new ConcurrentQueue<Decoder>());

    public override void Compress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        // Options of another service pass OnCreate and fail here, at the cast.
        var options = (LZMACompressOptions)(Options ?? DefaultOptions);
        if (!Enum.IsDefined(options.DictionarySize))
            throw DictionaryNotSupported((int)options.DictionarySize);

        // The library's encoder cannot be used twice, and its tables take twelve times the window. No match reaches further back than
        // the input is long, so a window of that size gives the same result at a fraction of the memory.
        long left = Math.Clamp(input.Length - input.Position, SmallestWindow, (int)options.DictionarySize);
        // The upper bound is itself a power of two, so rounding up cannot exceed the chosen size.
        // With Small, 100000 bytes left give a window of 131072, and 10 bytes give 4096.
        var properties = new LzmaEncoderProperties(eos: true, (int)BitOperations.RoundUpToPowerOf2((uint)left), (int)options.Speed);
        long start = onProgress == null ? 0 : output.Position;
        long read = 0;
        byte[] chunk = ArrayPool<byte>.Shared.Rent(ChunkSize);
        using (var encoder = LzmaStream.Create(properties, isLzma2: false, output))
        {
            // The header names the chosen dictionary size, not the smaller window, because
            // Decompress looks this number up among the supported sizes. It must be written before
            // the encoder's first data.
            WriteHeader(output, encoder.Properties[0], options.DictionarySize, input.Length);
            for (int count; (count = input.Read(chunk, 0, ChunkSize)) > 0; )
            {
                encoder.Write(chunk, 0, count);
                read += count;
                onProgress?.Invoke(read, output.Position - start);
            }
        }
        ArrayPool<byte>.Shared.Return(chunk);
        // Disposing the encoder has written its last bytes and the end marker, so this report
        // carries the final output size.
        onProgress?.Invoke(read, output.Position - start);
    }

    public override void Decompress(Stream input, Stream output, Action<long, long>? onProgress)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        int headerLength = input.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false);
        if (headerLength < PropertiesSize)
            throw new InvalidDataException("input .lzma is too short");
        // The size follows the first property byte: 00 00 10 00 reads as 1048576, which is Small.
        uint dictionarySize = BinaryPrimitives.ReadUInt32LittleEndian(header[1..]);
        if (!DecoderCache.TryGetValue(dictionarySize, out var idle))
            throw DictionaryNotSupported(dictionarySize);
        if (headerLength < HeaderSize)
            throw new InvalidDataException("Can't Read 1");
        long length = BinaryPrimitives.ReadInt64LittleEndian(header[PropertiesSize..]);
        if (length == 0)
            return;

        long start = onProgress == null ? 0 : output.Position;
        var data = new CodecInput(input, onProgress == null ? null : read => onProgress(read, output.Position - start));
        // The decoder belongs to this call alone until it is queued again, so parallel calls do
        // not share one.
        var decoder = idle.TryDequeue(out var used) ? used : new Decoder();
        decoder.SetDecoderProperties(header[..PropertiesSize].ToArray());
        decoder.Code(data, output, -1, length, null!);
        // Not reached when decoding throws, so a decoder that stopped halfway is not reused.
        idle.Enqueue(decoder);
        data.Report();
    }

    protected override void OnCreate(CompressServiceOptions? options) => Options = options ?? DefaultOptions;

    private static void WriteHeader(Stream output, byte coderBits, LZMADictionarySize dictionarySize, long length)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        header[0] = coderBits;
        BinaryPrimitives.WriteInt32LittleEndian(header[1..], (int)dictionarySize);
        BinaryPrimitives.WriteInt64LittleEndian(header[PropertiesSize..], length);
        output.Write(header);
    }

    private static NotSupportedException DictionaryNotSupported(long size) => new($"Dictionary size not support: {size}");
}
