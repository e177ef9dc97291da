using GameEngine;

namespace Tests.Benchmarks;

/// <summary>Finds the frames of a long headless run that a player would notice. Frames behind the loading screen and jumps in time do not count.</summary>
internal sealed class LongFrames
{
    private const double Limit = 16;
    private const float LongestStep = .2f;

    private readonly List<(FrameCost Cost, string Where)> _found = [];
    private int _count;
    private double _longest;

    /// <param name="where">Asked after a long frame.</param>
    public void Run(GameLoop loop, float seconds, Func<string> where)
    {
        bool counts = seconds <= LongestStep && IsPlayed(loop);
        var start = FrameCost.SoFar;
        loop.Step(seconds);
        var cost = FrameCost.SoFar - start;
        if (!counts || !IsPlayed(loop))
            return;
        _count++;
        _longest = Math.Max(_longest, cost.Milliseconds);
        if (cost.Milliseconds > Limit)
            _found.Add((cost, where()));
    }

    public void Print(Figures figures, string what)
    {
        figures.Add($"{what}: longest frame", $"{_longest:0.0} ms; {_found.Count} of {_count} above {Limit} ms");
        foreach (var (cost, where) in _found.OrderByDescending(found => found.Cost.Milliseconds).Take(12))
            figures.Remark($"{cost}: {where}");
    }

    private static bool IsPlayed(GameLoop loop) => !loop.Application.HasQuit && !loop.Assets.IsHurried && loop.Stage.WorldCamera != null;
}
