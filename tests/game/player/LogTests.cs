using Clientproto;
using Game.Constant;
using Hotfix.Game.Modules;
using Ostrel.Core.Loggers;

namespace Tests.Game.Player;

public sealed class LogTests
{
    /// <summary>A log must not contain credentials with which its reader could sign in.</summary>
    [Fact]
    public void No_log_of_a_whole_run_holds_what_opens_an_account()
    {
        using var game = new WholeGame(new GameOptions { PressesPlay = false }.WithConfig(new { release = 0, verbose = 1 }));
        var events = new EventRecorder();
        game.Play();
        string[] secrets = [game.Loop.Device.Id, events.Of<S2C_Login>(EventIdDef.UserLogin).Single().Session];
        Assert.True(game.Await(game.Player.SetUserName("Marn")));
        Assert.True(game.Await(game.Module<PlayerSyncModule>().SyncImmediately()));
        game.Close();

        string[] lines = [.. LogFiles(game).SelectMany(File.ReadLines)];
        Assert.Contains(lines, line => line.Contains("[SEND MSG] ID: GuestLogin"));
        Assert.Contains(lines, line => line.Contains("Full Data uploaded: {"));
        Assert.DoesNotContain(lines, line => secrets.Any(line.Contains));
    }

    [Fact]
    public void A_release_logs_only_the_size_of_an_upload_and_keeps_few_files()
    {
        using var game = new WholeGame();
        game.Close();
        string folder = Path.Combine(game.UserFolder, "logs");
        for (int day = 1; day <= 30; day++)
        {
            File.WriteAllText(Path.Combine(folder, $"old-{day}.log"), "");
            File.SetLastWriteTimeUtc(Path.Combine(folder, $"old-{day}.log"), new(2020, 1, day));
        }
        game.Restart();
        game.Close();

        Assert.Equal(LogToFile.KeptFiles + 1, Directory.GetFiles(folder).Length);
        Assert.True(File.Exists(Path.Combine(folder, "old-30.log")));
        Assert.DoesNotContain(LogFiles(game).SelectMany(File.ReadLines), line => line.Contains("ID: SetData, REQ: {"));
    }

    private static string[] LogFiles(WholeGame game) =>
        Directory.GetFiles(Path.Combine(game.UserFolder, "logs"), "*", SearchOption.AllDirectories);
}
