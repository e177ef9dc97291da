using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tests.Benchmarks;

/// <summary>Processor time of the calling thread, which other programs disturb far less than they do the wall clock. Outside of Linux it is the wall clock.</summary>
internal static partial class ThreadClock
{
    private const int ThreadCpuClock = 3;

    public static double Milliseconds =>
        OperatingSystem.IsLinux() && GetTime(ThreadCpuClock, out var time) == 0
            ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
            : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    private record struct TimeSpec(long Seconds, long Nanoseconds);
}
