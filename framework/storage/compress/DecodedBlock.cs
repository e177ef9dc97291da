using System.Buffers;
using Ostrel.Core.Compress.Services;

namespace Ostrel.Core.Compress;

/// <summary>
/// Collects a decompressed block in a rented buffer. The expected size comes from a file and may be damaged, so a large buffer
/// grows only with the bytes that really arrive, and never beyond that size.
/// </summary>
internal sealed class DecodedBlock : OneWayStream
{
    private const int TrustedSize = 4 << 20;

    private readonly ArrayPool<byte> _pool;
    private readonly int _limit;
    private byte[] _buffer;
    private int _count;

    private DecodedBlock(ArrayPool<byte> pool, int expectedSize)
    {
        _pool = pool;
        _buffer = pool.Rent(Math.Min(expectedSize, TrustedSize));
        _limit = Math.Max(expectedSize, _buffer.Length);
    }

    public override bool CanWrite => true;

    /// <summary>The caller returns the result's array to the pool.</summary>
    /// <param name="damaged">Wraps a codec's error. Each codec has its own, and some of them are not even public.</param>
    public static ArraySegment<byte> Decompress(
        CompressType type,
        ArraySegment<byte> stored,
        int expectedSize,
        ArrayPool<byte> pool,
        Func<Exception, Exception> damaged
    )
    {
        var service = CompressService.CreateCompressService(type);
        var block = new DecodedBlock(pool, expectedSize);
        try
        {
            service.Decompress(new MemoryStream(stored.Array!, stored.Offset, stored.Count), block);
            return new(block._buffer, 0, block._count);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            pool.Return(block._buffer);
            throw damaged(error);
        }
        finally
        {
            CompressService.DestroyCompressService(service);
        }
    }

    public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

    public override void Write(ReadOnlySpan<byte> bytes)
    {
        long needed = (long)_count + bytes.Length;
        if (needed > _limit)
            throw new NotSupportedException($"The block is longer than its buffer of {_limit} bytes.");
        if (needed > _buffer.Length)
        {
            byte[] larger = _pool.Rent((int)Math.Clamp(2L * _buffer.Length, needed, _limit));
            _buffer.AsSpan(0, _count).CopyTo(larger);
            _pool.Return(_buffer);
            _buffer = larger;
        }
        bytes.CopyTo(_buffer.AsSpan(_count));
        _count = (int)needed;
    }
}
