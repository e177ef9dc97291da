using System.Diagnostics;
using Game.Common;

namespace Tests.Windows;

/// <summary>Every window, popup and overlay of the game, in tours. See docs/testing.md.</summary>
public static class Catalogue
{
    public static IEnumerable<Tour> Tours =>
        typeof(Tour)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Tour)) && !type.IsAbstract)
            .OrderBy(type => type.Name)
            .Select(type => (Tour)Activator.CreateInstance(type)!); // last, since a tour that has run keeps its whole game

    /// <summary>The command "windows [LANGUAGES] [FILTERS]". Both are lists with commas; a filter is the beginning of a picture's name.</summary>
    public static int SavePictures(string[] args)
    {
        string[] filters = args is [_, var given, ..] ? given.Split(',') : [""];
        int faults = 0;
        Console.SetOut(TextWriter.Null); // the game's log
        foreach (string language in args.FirstOrDefault(nameof(LanguageType.English)).Split(','))
        {
            var visit = new Visit(Enum.Parse<LanguageType>(language, ignoreCase: true))
            {
                WantsPicture = name => filters.Any(filter => name.StartsWith(filter, StringComparison.Ordinal)),
            };
            foreach (
                var tour in Tours.Where(tour => filters.Any(filter => tour.Name.StartsWith(filter.Split('-')[0], StringComparison.Ordinal)))
            )
                faults += TryRun(tour, visit) ? 0 : 1;
            visit.Faults.ToList().ForEach(Console.Error.WriteLine);
            faults += visit.Faults.Count();
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>A tour that gets stuck does not keep the others from their pictures.</summary>
    private static bool TryRun(Tour tour, Visit visit)
    {
        var time = Stopwatch.StartNew();
        try
        {
            tour.Run(visit);
            Console.Error.WriteLine($"{visit.Language} {tour.Name}: {time.Elapsed.TotalSeconds:F1} s");
            return true;
        }
        catch (Exception e)
        {
            var inTour = e.StackTrace!.Split('\n').Where(line => line.Contains(tour.GetType().Name, StringComparison.Ordinal));
            Console.Error.WriteLine($"{visit.Language} {tour.Name} is stuck: {e.Message}\n{string.Join('\n', inTour)}");
            return false;
        }
    }
}
