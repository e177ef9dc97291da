using System.Globalization;

namespace Tests.Players.Journey;

/// <summary>journey [seed] [--from FILE] [--save FOLDER] [--days N] [--verbose]</summary>
internal static class JourneyCommand
{
    public static int Run(string[] args)
    {
        try
        {
            Play(args);
            return 0;
        }
        catch (Xunit.Sdk.XunitException failure)
        {
            Console.Error.WriteLine(failure);
            return 1;
        }
    }

    private static void Play(string[] args)
    {
        int seed = args is [var first, ..] && int.TryParse(first, out int given) ? given : 1;
        var output = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's own log
        using var journey = new Journey(seed, output, Option("--from") is { } file ? new(file) : null)
        {
            IsVerbose = args.Contains("--verbose"),
            SaveFolder = Option("--save"),
        };
        journey.Play(Option("--days") is { } days ? Sessions.Start.AddDays(int.Parse(days, CultureInfo.InvariantCulture) - 1) : null);

        string? Option(string name) => args.SkipWhile(arg => arg != name).ElementAtOrDefault(1);
    }
}
