using Game.Common;
using GameEngine;
using Tests.Players.Journey;
using Tests.Windows;

namespace Tests.Benchmarks;

/// <summary>Figures of headless play, far more of it than could be paced.</summary>
internal static class LongPlay
{
    private const int FramesBetweenWeighings = 2000;

    /// <summary>The long frames of the tours, which open every window, each for the first time in this process.</summary>
    public static void Windows(Figures figures, LanguageType language)
    {
        var frames = new LongFrames();
        var visit = new Visit(language) { Started = game => frames.Watch(game) };
        foreach (var tour in Catalogue.Tours)
            tour.Run(visit);
        frames.Print(figures, $"all windows, {language}");
    }

    /// <summary>The most memory of each day of the journey, and its long frames.</summary>
    public static void Journey(Figures figures, int days)
    {
        using var journey = new Journey(seed: 1, TextWriter.Null);
        var (game, frames) = (journey.Game, new LongFrames());
        var most = new SortedDictionary<int, (long Objects, long Textures)>();
        frames.Watch(game, afterFrame: Weigh);
        journey.Play(until: Sessions.Start.AddDays(days - 1));
        foreach (var (day, (objects, textures)) in most)
            figures.Add($"journey, day {day}: objects; textures", $"{objects >> 20} MB; {textures >> 20} MB");
        frames.Print(figures, "journey");

        void Weigh(GameLoop loop)
        {
            if (loop.Clock.Frame % FramesBetweenWeighings != 0)
                return;
            int day = Sessions.DayOf(game.World.Time.Now);
            var before = most.GetValueOrDefault(day);
            most[day] = (
                Math.Max(before.Objects, GC.GetTotalMemory(forceFullCollection: true)),
                Math.Max(before.Textures, game.World.Graphics.Textures.Values.Sum(size => size.Width * size.Height * 4L))
            );
        }
    }
}
