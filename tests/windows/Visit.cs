using System.Text.RegularExpressions;
using Game.Common;
using GameEngine;
using Ostrel.Core.Loggers;
using Tests.Windows.Checks;

namespace Tests.Windows;

/// <summary>What the tours find in one language.</summary>
public sealed partial class Visit(LanguageType language)
{
    private readonly Dictionary<string, string> _faults = [];

    public LanguageType Language => language;

    /// <summary>Called with the game of each tour, before its first window.</summary>
    public Action<WholeGame>? Started { get; init; }

    /// <summary>Which pictures to write; none without it.</summary>
    public Predicate<string>? WantsPicture { get; init; }

    /// <summary>Each fault once, with the first screen that showed it.</summary>
    public IEnumerable<string> Faults => _faults.Select(fault => $"{language} {fault.Value}: {fault.Key}");

    /// <summary>The full class names of all views that were opened. Only noted where this is set, since it needs the debug log.</summary>
    public HashSet<string>? OpenedViews { get; init; }

    public void Inspect(WholeGame game, SceneObject subject, string screen)
    {
        foreach (string fault in Inspection.FindFaults(game, subject, language))
            _faults.TryAdd(fault, screen);
    }

    public void TakePicture(WholeGame game, string name)
    {
        if (WantsPicture?.Invoke(name) == true)
            game.SavePicture($"windows/{language}/{name}");
    }

    /// <summary>Every view tells the debug log when it opens.</summary>
    public void NoteOpenedView(Logger.LogContext entry)
    {
        if (OpenLine().Match(entry.Content) is { Success: true } line)
            OpenedViews?.Add(line.Groups[1].Value);
    }

    [GeneratedRegex(@"View (\S+) Open$")]
    private static partial Regex OpenLine();
}
