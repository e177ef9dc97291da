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
    private bool _wasPlayed;

    public void Watch(WholeGame game, Action<GameLoop>? afterFrame = null)
    {
        _wasPlayed = false;
        game.Options = game.Options with
        {
            RunFrame = (loop, seconds) =>
            {
                Run(game, loop, seconds);
                afterFrame?.Invoke(loop);
            },
        };
    }

    private void Run(WholeGame game, GameLoop loop, float seconds)
    {
        // A game that somebody watches collects its garbage at the end of loading; a headless one does not.
        if (IsPlayed(loop) && !_wasPlayed)
        {
            GC.Collect(0);
            GC.Collect();
        }
        _wasPlayed = IsPlayed(loop);

        bool counts = seconds <= LongestStep && _wasPlayed;
        var start = FrameCost.SoFar;
        loop.Step(seconds);
        var cost = FrameCost.SoFar - start;
        if (!counts || !IsPlayed(loop))
            return;
        _count++;
        _longest = Math.Max(_longest, cost.Milliseconds);
        if (cost.Milliseconds > Limit)
            _found.Add((cost, game.Windows.LastOrDefault("the island")));
    }

    public void Print(Figures figures, string what)
    {
        figures.Add($"{what}: longest frame", $"{_longest:0.0} ms; {_found.Count} of {_count} above {Limit} ms");
        foreach (var (cost, where) in _found.OrderByDescending(found => found.Cost.Milliseconds).Take(12))
            figures.Remark($"{cost}: {where}");
    }

    private static bool IsPlayed(GameLoop loop) => !loop.Application.HasQuit && !loop.Assets.IsHurried && loop.Stage.WorldCamera != null;
}
