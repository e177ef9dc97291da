using System.Buffers;
using System.Numerics;
using Ostrel.Core.Base;
using Ostrel.Core.Compress.Services;
using Ostrel.Core.FileSystems;

namespace Ostrel.Core.Compress.BlockBasedCompression;

/// <summary>
/// Compresses a stream as independent blocks, and back. The steps for one block may run on several threads at once: they lock the
/// streams only to read or write, and the codec works outside all locks. Both streams must be able to seek.
/// </summary>
public abstract partial class BlockBasedCompression : BaseObject
{
    private const int SmallestBuffer = 16;
    private const int LargestPooledBuffer = 1 << 20;
    private const int BuffersOfEachLength = 50;

    private readonly Lock _inputLock = new();
    private readonly Lock _outputLock = new();
    private readonly Lock _tableLock = new();
    private ArrayPool<byte>? _bufferPool;
    private BlockBasedCompressionHeader _header = new();
    private BlockBasedCompressionBlockTable _table = new(0);
    private long _inputStart;
    private long _outputStart;
    private volatile bool _blockSizeConfirmed;

    /// <summary>Leaves out the MD5 check at the end of a decompression.</summary>
    public bool SkipValidation { get; set; }

    public int BlockCount => _header.BlockCount;

    private ArrayPool<byte> Buffers => _bufferPool ?? throw new BaseObjectDestroyedException();

    /// <summary>The length of a pooled block buffer, which is also the size limit of a stored block.</summary>
    private int BufferLength =>
        _header.BlockSize > LargestPooledBuffer
            ? _header.BlockSize
            : (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(_header.BlockSize, SmallestBuffer));

    protected override void OnCreate() => _bufferPool = ArrayPool<byte>.Create(LargestPooledBuffer, BuffersOfEachLength);

    protected override void OnDestroy() => _bufferPool = null;

    protected void SafeCompress(Stream input, Stream output, int index, BlockBasedCompressionOptions options)
    {
        var buffers = Buffers;
        var raw = ReadRawBlock(input, index, buffers);
        var encoded = new MemoryStream();
        var service = CompressService.CreateCompressService(options.CompressType, options.CompressOptions);
        service.Compress(new MemoryStream(raw.Array!, 0, raw.Count), encoded);
        CompressService.DestroyCompressService(service);

        bool compressed = encoded.Length <= BufferLength;
        var stored = compressed ? new(encoded.GetBuffer(), 0, (int)encoded.Length) : raw;
        long offset;
        lock (_outputLock)
        {
            offset = output.Position;
            output.Write(stored);
        }
        lock (_tableLock)
            _table.AddBlock(new(index, offset, raw.Count, stored.Count, compressed));
        buffers.Return(raw.Array!);
    }

    protected void SafeDecompress(Stream input, Stream output, int index)
    {
        var buffers = Buffers;
        var block = DecodeBlock(input, index, buffers);
        // A damaged block size would put the last block far beyond the output's end, so a full block must confirm the size first.
        if (index > 0 && !_blockSizeConfirmed)
            buffers.Return(DecodeBlock(input, 0, buffers).Array!);
        lock (_outputLock)
        {
            output.Position = _outputStart + (long)_header.BlockSize * index;
            output.Write(block);
        }
        buffers.Return(block.Array!);
    }

    private ArraySegment<byte> ReadRawBlock(Stream input, int index, ArrayPool<byte> buffers)
    {
        lock (_inputLock)
        {
            long position = _inputStart + (long)_header.BlockSize * index;
            if (position >= input.Length)
                throw new BlockBasedCompressionDataNotEnoughException();
            int size = (int)Math.Min(_header.BlockSize, input.Length - position);
            byte[] buffer = buffers.Rent(size);
            input.Position = position;
            return new(buffer, 0, input.ReadAtLeast(buffer.AsSpan(0, size), size, throwOnEndOfStream: false));
        }
    }

    private ArraySegment<byte> DecodeBlock(Stream input, int index, ArrayPool<byte> buffers)
    {
        var entry = _table.FindBlock(index) ?? throw new PackageFileSystemBlockTableDataErrorException();
        var block = ReadStoredBlock(input, entry, buffers);
        if (entry.Compressed)
        {
            var stored = block;
            block = DecodedBlock.Decompress(
                _header.CompressType,
                stored,
                _header.BlockSize,
                buffers,
                static error => new BlockBasedCompressionBlockDamagedException(error)
            );
            buffers.Return(stored.Array!);
        }
        if (index < BlockCount - 1)
        {
            if (block.Count < _header.BlockSize)
                throw new BlockBasedCompressionDataNotEnoughException();
            _blockSizeConfirmed = true;
        }
        return block;
    }

    private ArraySegment<byte> ReadStoredBlock(Stream input, BlockBasedCompressionBlockInfo entry, ArrayPool<byte> buffers)
    {
        int size = entry.CompressedSize;
        lock (_inputLock)
        {
            // The table follows the blocks, so no block reaches the end of the input.
            if (size < 0 || entry.BlockOffset < 0 || entry.BlockOffset >= input.Length - size)
                throw new BlockBasedCompressionDataNotEnoughException();
            if (size > BufferLength)
                throw new BlockBasedCompressionBufferTooSmallException(BufferLength, size);
            var block = new ArraySegment<byte>(buffers.Rent(size), 0, size);
            input.Position = entry.BlockOffset;
            if (input.ReadAtLeast(block, size, throwOnEndOfStream: false) < size)
                throw new BlockBasedCompressionDataNotEnoughException();
            return block;
        }
    }
}
