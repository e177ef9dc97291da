/*
 * Runs the program's start and end against a TestGame and judges them by log lines, by the
 * HotfixApp instance that outlives the game, and by the test loop's errors and quit flag.
 */
using Hotfix.Engine;
using Ostrel.Core.Loggers;
using Tests.Framework;

namespace Tests.Game.Core;

public class AppTests
{
    [Fact]
    public void Starts_once_everything_is_active_and_ends_with_nothing()
    {
        using var log = new LogRecorder(LogLevelDef.Info);
        using (var game = new TestGame())
        {
            Assert.Equal("Info Game: Init managers success, Game start", log.Lines[^1]);
            Assert.NotNull(HotfixApp.Instance().GetAudioManager());
        }
        var app = HotfixApp.Instance();
        Assert.Null(app.GetNetworkManager());
        Assert.Null(app.GetModuleManager());
        // Quitting after the game is disposed must not replace the app, hence the comparison with
        // the instance fetched before.
        Hotfix.Program.OnApplicationQuit();
        Assert.Same(app, HotfixApp.Instance());
    }

    [Fact]
    public void A_start_that_fails_says_why_and_ends_the_program()
    {
        using var game = new TestGame();
        game.Loop.ExpectErrors(); // not even the message can be shown
        game.Loop.Step();
        using var log = new LogRecorder(LogLevelDef.Info);
        // Fail throws out of the logging call when the managers report success, so the start
        // itself breaks; it is unsubscribed straight after so later lines pass normally.
        Logger.OnLogReceived += Fail;
        Hotfix.Program.Start();
        Logger.OnLogReceived -= Fail;
        Assert.Contains(
            game.Loop.Errors,
            line => line.Contains("The game could not start: System.InvalidOperationException: no start today")
        );
        game.Loop.Step(2);
        Assert.True(game.Loop.Loop.Application.HasQuit);

        static void Fail(Logger.LogContext line)
        {
            if (line.Content.Contains("Init managers success"))
                throw new InvalidOperationException("no start today");
        }
    }
}
