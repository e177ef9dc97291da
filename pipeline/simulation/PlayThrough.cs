using ContentBuild.Checks;
using ContentBuild.Tables;

namespace ContentBuild.Simulation;

/// <summary>
/// Lets players with different luck play the main island: three hours on the first evening, then four sessions of 25 minutes a day.
/// Shows how fast they get on, and fails if any of them gets stuck.
/// </summary>
public static class PlayThrough
{
    private const int Players = 5;
    private const int Hour = 3600;
    private const int Session = 25 * 60;
    private const int SessionsADay = 4;
    private const int Day = 24 * Hour;

    public static bool Run(ContentTables tables, string contentFolder, int days, TextWriter output)
    {
        var game = new GameData(tables, contentFolder);
        var players = Enumerable.Range(0, Players).Select(seed => new Player(game, seed)).ToList();
        output.WriteLine("After three hours:");
        foreach (var player in players)
        {
            player.Play(3 * Hour);
            output.WriteLine($"  {player}");
        }

        var isFast = players.TrueForAll(player => player is { Level: >= 7, OpenAreas: >= 6, IslandersHome: >= 1, OrdersDone: >= 1 });
        for (var day = 0; day < days; day++)
        {
            foreach (var player in players)
            {
                for (var session = 0; session < SessionsADay; session++)
                {
                    player.Wait((Day - SessionsADay * Session) / SessionsADay);
                    player.Play(Session);
                }
            }
        }

        output.WriteLine($"After {days} more days:");
        foreach (var player in players)
            output.WriteLine($"  {player}");
        WriteLevels(players, output);

        var stuck = players.SelectMany(player => player.Unreached).Distinct().ToList();
        foreach (var thing in stuck)
            output.WriteLine($"Some player never got to {thing}.");
        if (!isFast)
            output.WriteLine("The first evening is too slow: level 7, six areas, an islander and an order are wanted from everybody.");
        return isFast && stuck.Count == 0;
    }

    private static void WriteLevels(List<Player> players, TextWriter output)
    {
        output.WriteLine("Level and when it is reached:");
        for (var level = 2; players.TrueForAll(player => player.LevelTimes.ContainsKey(level)); level++)
        {
            var average = TimeSpan.FromSeconds(players.Average(player => player.LevelTimes[level]));
            var when = average.TotalHours < 3 ? $"{(int)average.TotalMinutes} minutes" : $"day {average.Days + 1}";
            output.WriteLine($"  {level, 2}  {when}");
        }
    }
}
