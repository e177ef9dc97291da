/*
 * Plays episodes one after another until a budget of actions is used up, and sums up what they
 * found. Run turns the command's numbers into a call of Play, which hands each failure to Report
 * and counts the windows of each episode. Report groups failures by KindOf, and that table decides
 * the result. The tables live as long as the instance, so a second Play would add to the first.
 */
using System.Diagnostics;
using Hotfix.Engine.Views;

namespace Tests.Players.Monkey;

/// <summary>Plays episodes with consecutive seeds, and tells of each distinct failure and of the windows that were reached.</summary>
internal sealed class MonkeyRun(TextWriter output)
{
    /// <summary>
    /// The key comes from KindOf and is not the whole failure. The first seed of a list is the one
    /// whose details were printed.
    /// </summary>
    private readonly Dictionary<string, List<int>> _seedsByFailure = [];
    private readonly Dictionary<string, int> _episodesByWindow = [];

    /// <summary>The command; gives its exit code.</summary>
    public static int Run(string[] numbers)
    {
        // The closing line names the seeds, so a run that began at a random one can be repeated.
        int seed = numbers is [var first, ..] ? int.Parse(first) : Random.Shared.Next(1_000_000);
        int actions = numbers is [_, var second, ..] ? int.Parse(second) : 10_000;
        return new MonkeyRun(Console.Out).Play(seed, actions) ? 0 : 1;
    }

    /// <summary>False when an episode has failed.</summary>
    public bool Play(int firstSeed, int actions)
    {
        var watch = Stopwatch.StartNew();
        int seed = firstSeed,
            done = 0;
        // The last episode gets what is left: if Episode.Length were 300, 700 actions would make
        // episodes of 300, 300 and 100. Zero actions play none and count as success.
        for (int left = actions; left > 0; left -= Episode.Length)
        {
            var episode = new Episode(seed++);
            if (episode.Play(Math.Min(left, Episode.Length)) is { } failure)
                Report(episode, failure);
            done += episode.ActionCount;
            foreach (string window in episode.Windows)
                _episodesByWindow[window] = _episodesByWindow.GetValueOrDefault(window) + 1;
        }
        ReportWindows();
        foreach (var (failure, seeds) in _seedsByFailure)
            output.WriteLine($"FAILED with seeds {string.Join(' ', seeds)}: {failure}");
        output.WriteLine(
            $"{done} actions, seeds {firstSeed} to {seed - 1}, {_seedsByFailure.Count} faults, {watch.Elapsed.TotalSeconds:0} s."
        );
        return _seedsByFailure.Count == 0;
    }

    /// <summary>What two failures of one fault share: their first message without its numbers, and the place in the game that threw.</summary>
    private static string KindOf(string failure)
    {
        string[] lines = failure.Split('\n', StringSplitOptions.TrimEntries);
        // A heading that only announces log errors would throw unlike faults together, so the line
        // after it is taken.
        string message = lines[0].EndsWith("errors in the log:", StringComparison.Ordinal) ? lines[1] : lines[0];
        string? place = lines.FirstOrDefault(line => line.StartsWith("at Hotfix", StringComparison.Ordinal));
        // Without digits, "item 12 is gone" and "item 7 is gone" are one kind. The cut at " in "
        // drops the source path from the stack line; with no such line, the message alone decides.
        return string.Concat(message.Where(letter => !char.IsDigit(letter)).Take(160)) + " " + place?.Split(" in ")[0];
    }

    private void Report(Episode episode, string failure)
    {
        // Only the first failure of a kind is printed in full; later ones just add their seed.
        if (_seedsByFailure.TryAdd(KindOf(failure), []))
            output.WriteLine(
                $"""
                Seed {episode.Seed} ({episode.Stage}) failed after {episode.ActionCount} actions. The last ones:
                {string.Join('\n', episode.Journal.TakeLast(20))}
                {failure}
                Picture and log: artifacts/pictures/failed/{episode.Name}.png and .log
                Again: dotnet run --project tests -- monkey {episode.Seed} {Episode.Length}

                """
            );
        _seedsByFailure[KindOf(failure)].Add(episode.Seed);
    }

    private void ReportWindows()
    {
        // Reflection finds the panels, so a new class shows up as missed without being entered
        // here.
        var missed = typeof(UIPanel)
            .Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(UIPanel)) && !type.IsSubclassOf(typeof(UILayer)))
            .Select(type => type.Name)
            .Except([.. _episodesByWindow.Keys, .. WholeGame.NotWindows])
            .Order();
        var reached = _episodesByWindow.OrderBy(entry => entry.Key).Select(entry => $"{entry.Key} {entry.Value}");
        output.WriteLine($"Windows and popups reached, with the number of episodes: {string.Join(", ", reached)}");
        output.WriteLine($"Windows not reached: {string.Join(", ", missed)}");
    }
}
