using System.Buffers;
using Ostrel.Core.Loggers;
using Ostrel.Core.ObjectPools.ArrayPools;

namespace Ostrel.Core.FileSystems;

/// <summary>
/// Pools a few large buffers for whole package blocks. It allocates when a request is too large or its bucket is exhausted.
/// </summary>
public sealed class BufferPool(bool logMissing = false) : ArrayPool<byte>
{
    public const int BucketCount = 4;

    private static readonly (int Length, int Count)[] BucketSizes = [(128 << 10, 8), (512 << 10, 6), (1 << 20, 4), (4 << 20, 2)];

    private readonly Bucket<byte>[] _buckets = [.. BucketSizes.Select(size => new Bucket<byte>(size.Length, size.Count))];

    public static new BufferPool Shared { get; } = new();

    public override byte[] Rent(int minimumLength)
    {
        int index = SelectBucketToRent(minimumLength);
        if (index == BucketCount)
            return new byte[minimumLength];
        if (_buckets[index].Rent() is { } buffer)
            return buffer;
        if (logMissing)
            Logger.Warning(FileSystemConst.LogTag, "Rent from buffer pool failed, size: {0}, force create new buffer..", minimumLength);
        return new byte[minimumLength];
    }

    public override void Return(byte[] array, bool clearArray = false)
    {
        ArgumentNullException.ThrowIfNull(array);
        int index = SelectBucketToRent(array.Length);
        if (index == BucketCount || BucketSizes[index].Length != array.Length)
            return;
        if (clearArray)
            Array.Clear(array);
        _buckets[index].Return(array);
    }

    /// <summary>Returns <see cref="BucketCount"/> when no bucket's buffers are long enough.</summary>
    private static int SelectBucketToRent(int length)
    {
        int index = 0;
        while (index < BucketCount && BucketSizes[index].Length < length)
            index++;
        return index;
    }
}
