/*
 * Lets a caller poll a run that workers carry out. They call CountBlock after each block, and
 * MultiThreadBlockBasedCompression calls MarkDone after the closing step. Enumerating only waits:
 * MoveNext does no work and answers true until the run is done.
 */
using System.Collections;

namespace Ostrel.Core.Compress.BlockBasedCompression;

/// <summary>A run on worker threads. A failed run never becomes done: watch <see cref="Error"/> as well as <see cref="IsDone"/>.</summary>
public abstract class BlockRequest : IEnumerator
{
    private readonly MultiThreadBlockBasedCompression _compression;
    private int _finishedCount;
    private volatile bool _isDone;

    private protected BlockRequest(MultiThreadBlockBasedCompression compression)
    {
        ArgumentNullException.ThrowIfNull(compression);
        _compression = compression;
        // Copied once, so the request must be created after the Begin method has set the header.
        TotalCount = compression.BlockCount;
    }

    public int FinishedCount => Volatile.Read(ref _finishedCount);
    public int TotalCount { get; }
    public bool IsDone => _isDone;
    /// <summary>
    /// Belongs to the compression, so a failure in a later run also appears on an earlier request.
    /// </summary>
    public Exception? Error => _compression.LastError;
    public object? Current => null;

    public bool MoveNext() => !IsDone;

    public void Reset() { }

    /// <summary>
    /// Atomic because several workers may finish blocks at the same moment.
    /// </summary>
    internal void CountBlock() => Interlocked.Increment(ref _finishedCount);

    internal void MarkDone() => _isDone = true;
}

public sealed class BlockBasedCompressionRequest(MultiThreadBlockBasedCompression compression) : BlockRequest(compression);

public sealed class BlockBasedDecompressionRequest(MultiThreadBlockBasedCompression compression) : BlockRequest(compression);
