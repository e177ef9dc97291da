using System.Diagnostics;
using System.Globalization;
using Desktop;
using Game.Common;

namespace Tests.Benchmarks;

/// <summary>The command "speed", which prints the figures of docs/architecture.md. Frame times are processor time of the game's thread.</summary>
internal static class Speed
{
    /// <summary>Keeps the figures of the last run and the runtime's profile. Without the profile a run is a player's very first.</summary>
    public static string Folder { get; } = Directory.CreateDirectory(Path.Combine(BuiltContent.Folder, "../speed")).FullName;

    public static void Print(string[] args)
    {
        using var figures = new Figures();
        switch (args)
        {
            case ["journey", var days]:
                WarmUp.Start(Folder).Wait();
                LongPlay.Journey(figures, int.Parse(days, CultureInfo.InvariantCulture));
                break;
            case ["windows", .. var language]:
                WarmUp.Start(Folder).Wait();
                LongPlay.Windows(
                    figures,
                    Enum.Parse<LanguageType>(language.FirstOrDefault(nameof(LanguageType.English)), ignoreCase: true)
                );
                break;
            default:
                FirstPicture(figures);
                using (var play = new PacedPlay(figures))
                {
                    play.FirstTimes();
                    if (args is [] or ["drawing"])
                        play.Drawing();
                    if (args is [] or ["full"])
                        play.FullIsland();
                }
                break;
        }
    }

    /// <summary>Of the real program, with a data folder of its own where the system lets it be named.</summary>
    private static void FirstPicture(Figures figures)
    {
        string picture = Path.Combine(Folder, "first.bmp");
        File.Delete(picture);
        var watch = Stopwatch.StartNew();
        using var program = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Parts).Assembly.Location, "--screenshot", picture, "--after", "0"])
            {
                RedirectStandardOutput = true,
                Environment = { ["XDG_DATA_HOME"] = Folder },
            }
        )!;
        program.BeginOutputReadLine();
        while (!File.Exists(picture) && !program.HasExited)
            Thread.Sleep(5);
        double seconds = watch.Elapsed.TotalSeconds;
        program.WaitForExit();
        if (!File.Exists(picture))
            throw new InvalidOperationException("The game has saved no picture.");
        figures.Add("first picture", $"{seconds:0.00} s");
    }
}
