using System.Diagnostics;
using Raylib_cs;

namespace Desktop;

/// <summary>Limits the frame rate and measures each frame's length.</summary>
internal sealed class FramePacer
{
    /// <summary>Caps a frame's length, so that the game does not jump ahead after a stall.</summary>
    private const double LongestFrame = .1;

    private long _last = Stopwatch.GetTimestamp();

    public float Next(int targetFrameRate)
    {
        double spent = Stopwatch.GetElapsedTime(_last).TotalSeconds,
            wanted = targetFrameRate > 0 ? 1.0 / targetFrameRate : 0;
        // Skips short waits: vertical sync has already paced the frame, and waiting longer would miss the next refresh.
        if (spent < wanted * .9)
            Raylib.WaitTime(wanted - spent);
        long now = Stopwatch.GetTimestamp();
        double frame = Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
        return (float)Math.Min(frame, LongestFrame);
    }
}
