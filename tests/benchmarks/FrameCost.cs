/*
 * Reads running totals of time, allocated bytes and compilation for the current thread, and of
 * collection pauses for the whole process. Take both readings on the same thread and subtract the
 * earlier from the later.
 */
using System.Globalization;
using System.Runtime;

namespace Tests.Benchmarks;

/// <summary>What the calling thread has spent. The cost of a frame is the difference between two readings.</summary>
internal readonly record struct FrameCost(double Milliseconds, long Bytes, TimeSpan Compiling, TimeSpan Collecting)
{
    public static FrameCost SoFar =>
        new(
            ThreadClock.Milliseconds,
            GC.GetAllocatedBytesForCurrentThread(),
            JitInfo.GetCompilationTime(currentThread: true),
            GC.GetTotalPauseDuration()
        );

    public static FrameCost operator -(FrameCost a, FrameCost b) =>
        new(a.Milliseconds - b.Milliseconds, a.Bytes - b.Bytes, a.Compiling - b.Compiling, a.Collecting - b.Collecting);

    /// <summary>
    /// The shift divides by 1024 and rounds down, so 1500 bytes print as 1 KB.
    /// </summary>
    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{Milliseconds:0.0} ms (compiling {Compiling.TotalMilliseconds:0}, collecting {Collecting.TotalMilliseconds:0}), {Bytes >> 10} KB"
        );
}
