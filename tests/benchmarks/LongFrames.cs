using System.Runtime;
using GameEngine;

namespace Tests.Benchmarks;

/// <summary>Finds the frames of a long headless run that a player would notice. Frames behind the loading screen and jumps in time do not count.</summary>
internal sealed class LongFrames
{
    private const double Limit = 16;
    private const float LongestStep = .2f;

    private readonly List<(double Milliseconds, string Where)> _found = [];
    private int _count;
    private double _longest;

    /// <param name="where">Asked after a long frame.</param>
    public void Run(GameLoop loop, float seconds, Func<string> where)
    {
        bool counts = seconds <= LongestStep && IsPlayed(loop);
        var (start, collecting, compiling) = (ThreadClock.Milliseconds, GC.GetTotalPauseDuration(), JitInfo.GetCompilationTime(currentThread: true));
        loop.Step(seconds);
        double spent = ThreadClock.Milliseconds - start;
        if (!counts || !IsPlayed(loop))
            return;
        _count++;
        _longest = Math.Max(_longest, spent);
        if (spent > Limit)
        {
            (collecting, compiling) = (GC.GetTotalPauseDuration() - collecting, JitInfo.GetCompilationTime(currentThread: true) - compiling);
            _found.Add((spent, $"{where()} (compiling {compiling.TotalMilliseconds:0} ms, collecting {collecting.TotalMilliseconds:0} ms)"));
        }
    }

    public void Print(Figures figures, string what)
    {
        figures.Add($"{what}: longest frame", $"{_longest:0.0} ms; {_found.Count} of {_count} above {Limit} ms");
        foreach (var (milliseconds, where) in _found.OrderDescending().Take(12))
            figures.Remark($"{milliseconds:0.0} ms: {where}");
    }

    private static bool IsPlayed(GameLoop loop) => !loop.Application.HasQuit && !loop.Assets.IsHurried && loop.Stage.WorldCamera != null;
}
