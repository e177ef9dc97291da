using System.Diagnostics;
using GameEngine;

namespace Tests.Benchmarks;

/// <summary>
/// Runs frames in real time, as the desktop does, and notes what each costs. Frames that follow each other without a pause find the
/// processor's caches warm and look several times cheaper than they are.
/// </summary>
internal sealed class PacedFrames
{
    private const float LongestStep = .1f;

    private readonly List<FrameCost> _frames = [];
    private long _last = Stopwatch.GetTimestamp();

    public static double Median(IEnumerable<double> values) => values.Order().ToList() is { Count: > 0 } all ? all[all.Count / 2] : 0;

    public void Run(GameLoop loop, float seconds) => Run(seconds, loop, static (loop, step) => loop.Step(step));

    public void Run<T>(float seconds, T state, Action<T, float> frame)
    {
        if (seconds <= LongestStep)
        {
            if (TimeSpan.FromSeconds(seconds) - Stopwatch.GetElapsedTime(_last) is { Ticks: > 0 } rest)
                Thread.Sleep(rest);
            seconds = Math.Min((float)Stopwatch.GetElapsedTime(_last).TotalSeconds, LongestStep);
        }
        _last = Stopwatch.GetTimestamp();
        var start = FrameCost.SoFar;
        frame(state, seconds);
        _frames.Add(FrameCost.SoFar - start);
    }

    public List<FrameCost> During(Action action)
    {
        _frames.Clear();
        action();
        return [.. _frames];
    }
}
