using System.Globalization;

namespace Tests.Players.Journey;

/// <summary>The command "journey". docs/testing.md explains its options.</summary>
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
        if (!args.Contains("--log"))
            Console.SetOut(TextWriter.Null);
        var habit = Enum.Parse<Habit>(Option("--habit") ?? nameof(Habit.None), ignoreCase: true);
        using var journey = new Journey(seed, output, Option("--from") is { } file ? new(file) : null, habit)
        {
            IsVerbose = args.Contains("--verbose"),
            SaveFolder = args.Contains("--stages") ? SavedGame.StageFolder : Option("--save"),
            SavesSessions = !args.Contains("--stages"),
        };
        journey.Play(
            Option("--days") is { } days ? Sessions.EndOfFirstEvening.AddDays(int.Parse(days, CultureInfo.InvariantCulture) - 1) : null
        );

        string? Option(string name) => args.SkipWhile(arg => arg != name).ElementAtOrDefault(1);
    }
}
