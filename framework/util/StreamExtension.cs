/*
 * Copies a block of known length between streams through a pooled buffer that holds the whole
 * block.
 */
using System.Buffers;

namespace Ostrel.Core.Extensions;

public static class StreamExtension
{
    /// <summary>Copies exactly <paramref name="size"/> bytes. Throws without writing when the source ends early.</summary>
    public static void BufferedCopyTo(this Stream fromStream, Stream toStream, int size)
    {
        byte[] buffer = ArrayPool<byte>.Shared.Rent(size);
        try
        {
            // The rented array may be longer than asked for, hence the slice. A single Read may
            // return less than requested, while ReadAtLeast continues until the size is reached or
            // the source ends.
            int got = fromStream.ReadAtLeast(buffer.AsSpan(0, size), size, throwOnEndOfStream: false);
            if (got != size)
                throw new InvalidDataException($"size expected: {size}, got: {got}");
            toStream.Write(buffer, 0, size);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }
}
