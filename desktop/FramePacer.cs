using System.Diagnostics;
using Raylib_cs;

namespace Desktop;

/// <summary>Keeps frames at an even distance, and tells how long each of them is.</summary>
internal sealed class FramePacer
{
    /// <summary>After a hiccup the game goes on from where it was, instead of jumping ahead.</summary>
    private const double LongestFrame = .1;

    private long _last = Stopwatch.GetTimestamp();

    public float Next(int targetFrameRate)
    {
        double spent = Stopwatch.GetElapsedTime(_last).TotalSeconds,
            wanted = targetFrameRate > 0 ? 1.0 / targetFrameRate : 0;
        // A display that is about as fast has done the waiting already; waiting for the rest would miss its next picture.
        if (spent < wanted * .9)
            Raylib.WaitTime(wanted - spent);
        long now = Stopwatch.GetTimestamp();
        double frame = Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
        return (float)Math.Min(frame, LongestFrame);
    }
}
