/*
 * Starts the game with canned server replies, altered content or replaced services and checks
 * where each start ends: at the login screen, in a dialog, or in a quit. Most tests build a
 * `WholeGame`, step it in game time, and then read windows, scenes and the log. `WithVersionReply`
 * has to run before the game is built, because it both sets the server's answer and puts the
 * server's address into the configuration. Whether the game logic has started is judged by
 * counting one log line.
 */
using System.Text;
using Game;
using Game.Common;
using Game.Constant;
using GameEngine;
using Hotfix.Engine;
using Hotfix.Game.Sdk;
using Ostrel.Core.Events;
using Ostrel.Core.Loggers;
using Platform;
using Tests.Framework;

namespace Tests.Shell;

public sealed class StartTests : IDisposable
{
    /// <summary>
    /// Compared with the end of a log line, so whatever the logger writes in front of it does not
    /// matter.
    /// </summary>
    private const string LogicStarted = "Init managers success, Game start";

    private static readonly GameOptions _atTitle = new() { PressesPlay = false, Lessons = true };
    /// <summary>
    /// The constructor returns early with this option, so the test itself has to step the game to
    /// the state it checks.
    /// </summary>
    private static readonly GameOptions _atSplash = new() { StopsAtSplash = true };

    private readonly TestServer _server = new();
    private readonly LogRecorder _log = new();

    /// <summary>
    /// Counts afresh at each call, so it can serve as a condition for `Until`.
    /// </summary>
    private int LogicStarts => Lines.Count(line => line.EndsWith(LogicStarted, StringComparison.Ordinal));

    private List<string> Lines
    {
        get
        {
            // Copied under the lock, so that callers can enumerate the result while further lines
            // are logged.
            lock (_log.Lines)
                return [.. _log.Lines];
        }
    }

    public void Dispose()
    {
        _log.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Goes_from_the_splash_to_the_game()
    {
        using var game = new WholeGame(WithVersionReply("""{"engineVersion":"1.0.0"}"""));
        // The splash is still there after 2 seconds and gone after 2.2, so its end is pinned to
        // that interval.
        game.Seconds(2);
        Assert.True(game.IsShown("SplashWindow"));
        game.Seconds(.2);
        Assert.False(game.IsShown("SplashWindow"));
        Assert.Equal("Version 1.0.0", game.TextOf("HotfixWindow/EngineVersion"));

        game.Until(() => LogicStarts > 0);
        // The server records method, path and content type with spaces between; a GET without a
        // content type therefore leaves the space at the end. Comparing the whole list also proves
        // that the version was asked for just once.
        Assert.Equal(["GET /clientversion?os=3&channel=local&version=1.0.0&language=0 "], _server.Requests);
        var scenes = game.Loop.Scenes;
        Assert.Equal("Game", scenes.Active.Name);
        Assert.Equal("1.0.0", GameApp.Instance().AssetsVersion);
        Assert.Equal(_server.Address, GameApp.Instance().GetGameConfig().platformUrl);

        // The `Hotfix` scene outlives the start of the logic: it is still loaded .6 seconds later
        // and gone after 1.5. The last check shows that its removal does not start the logic
        // again.
        game.Seconds(.6);
        Assert.NotNull(scenes.Find("Hotfix"));
        game.Seconds(.9);
        Assert.Null(scenes.Find("Hotfix"));
        Assert.Equal(1, LogicStarts);
    }

    [Fact]
    public void A_tap_ends_the_splash()
    {
        using var game = new WholeGame(_atSplash);
        game.World.Input.Tap(new(100, 100));
        // Three frames instead of the two seconds that the splash lasts by itself, so the tap must
        // have ended it.
        game.Seconds(3 * WholeGame.Frame);
        Assert.False(game.IsShown("SplashWindow"));
    }

    /// <summary>
    /// A null dialog means that the game starts. An empty or absent version sets no minimum, a
    /// higher one asks for an update, and an unreadable one stops the start. The last row has an
    /// acceptable body, so there the status alone causes the failure.
    /// </summary>
    [Theory]
    [InlineData("""{"engineVersion":"0.9.9.9"}""", 200, null)]
    [InlineData("""{"engineVersion":""}""", 200, null)]
    [InlineData("{}", 200, null)]
    [InlineData("""{"engineVersion":"1.0.0.0"}""", 200, "UpdateConfirmDialog")] // a missing number is lower than 0
    [InlineData("""{"engineVersion":"1.0.10"}""", 200, "UpdateConfirmDialog")]
    [InlineData("""{"engineVersion":"soon"}""", 200, "MessageDialog")]
    [InlineData("<html>", 200, "MessageDialog")]
    [InlineData("""{"engineVersion":"1.0.0"}""", 500, "MessageDialog")]
    public void Only_a_recent_game_may_start(string reply, int status, string? dialog)
    {
        using var game = new WholeGame(WithVersionReply(reply, status));
        game.ExpectError("Load client version json failed");
        game.Until(() => game.IsShown(dialog ?? "LoginLayer"));
        // Gives a start that must not happen the time to show up in the count.
        game.Seconds(3);
        Assert.Equal(dialog == null ? 1 : 0, LogicStarts);
        Assert.Equal(dialog != null, game.IsShown("HotfixWindow"));
    }

    /// <summary>
    /// Only agreeing to a web address opens a link; a file path or an empty address opens nothing,
    /// yet the game quits in all four cases.
    /// </summary>
    [Theory]
    [InlineData("ButtonAgree", "https://example.com/new", "https://example.com/new")]
    [InlineData("ButtonAgree", "/usr/bin/something", null)]
    [InlineData("ButtonAgree", "", null)]
    [InlineData("ButtonLater", "https://example.com/new", null)]
    public void An_old_game_offers_the_new_one_and_quits(string button, string downloadUrl, string? opened)
    {
        // In a raw string with two dollar signs, double braces insert a value and single braces
        // stay part of the JSON.
        using var game = new WholeGame(
            WithVersionReply($$"""{"engineVersion":"2.0","downloadUrl":"{{downloadUrl}}","updateTitle":"News","updateText":"More fog."}""")
        );
        game.Until(() => game.IsShown("UpdateConfirmDialog"));
        Assert.Equal("More fog.", game.TextOf("UpdateConfirmDialog/TextContent"));
        game.Tap("UpdateConfirmDialog/" + button);
        Assert.True(game.HasQuit);
        Assert.Equal(opened is null ? [] : [opened], game.World.Window.Links);
    }

    [Fact]
    public void Quitting_is_put_to_the_vote_and_ends_logic_and_shell()
    {
        using var game = new WholeGame(_atTitle);
        // Kept from before the quit, to be compared with what `Instance()` returns afterwards.
        var events = GameApp.Instance().GetEventDispatcher();
        var focus = new List<object?>();
        events.AddEventListener((IEvent e) => focus.Add(e.GetContext()), (int)SysEventIdDef.GameFocusChange);
        // One vote of false is enough to keep the game open; the returned number is needed to
        // withdraw it.
        uint objection = events.AddVoteListener((IVote _) => false, (int)SysEventIdDef.GameWantsToQuit);
        game.World.Input.Focus(false);
        game.World.Input.AskToClose();
        game.Step();
        Assert.False(game.HasQuit);
        Assert.Equal([false], focus);

        events.RemoveVoteListener(objection);
        game.World.Input.AskToClose();
        game.Step();
        Assert.True(game.HasQuit);
        Assert.Null(HotfixApp.Instance().GetUIManager());
        Assert.NotSame(events, GameApp.Instance().GetEventDispatcher());
        // The check above called `Instance()` after the quit and got a new dispatcher, so what
        // that call brought up is destroyed before the next test.
        GameApp.Instance().Destroy();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)] // long after the loading picture would have faded
    public void A_start_that_fails_ends_with_a_message(float seconds)
    {
        using var game = new WholeGame(_atSplash with { Services = services => services with { Cloud = new FailsAfter(seconds) } });
        ReadAndQuit(game, "The game could not start.\n\nbroken");
    }

    [Theory]
    [InlineData(
        "{\n\"verbose\": 2\n\"os\": 1}",
        "GameConfig.json, line 3: '\"' is invalid after a value. Expected either ',', '}', or ']'."
    )]
    [InlineData("{\n\"platformId\": 3}", "GameConfig.json, line 2: \"platformId\" is unknown or has a value of the wrong kind.")]
    [InlineData("{\n\"channel\": null}", "GameConfig.json, line 2: \"channel\" is unknown or has a value of the wrong kind.")]
    public void A_mistake_in_the_configuration_is_shown(string json, string problem)
    {
        // German shows that the heading is translated while the description of the problem stays
        // as it is.
        using var game = new WholeGame(_atSplash.WithFile("Game/GameConfig.json", json) with { Language = LanguageType.German });
        ReadAndQuit(game, $"Das Spiel konnte nicht starten.\n\n{problem}");
    }

    [Fact]
    public void Also_the_game_logic_ends_with_the_message()
    {
        using var game = new WholeGame(_atSplash.WithFile(SdkManager.ConfigPath, ""));
        ReadAndQuit(game, "The game could not start.\n\nsdk_config data cannot be empty.");
    }

    [Fact]
    public void Escape_reaches_the_platform_sdk_on_every_channel()
    {
        using var game = new WholeGame(_atTitle);
        game.Press(Key.Escape);
        game.Step();
        Assert.Contains(Lines, line => line.EndsWith("TazuApi::OnBackPressed", StringComparison.Ordinal));
    }

    [Fact]
    public void Without_content_the_game_says_what_is_missing_and_quits()
    {
        using var loop = new TestLoop();
        loop.ExpectErrors();
        new SceneObject("Launch").AddComponent<Launch>();
        loop.Step(3);
        // The first error is checked, so the missing asset must be reported before anything that
        // fails because of it.
        Assert.Contains("Config asset is missing!", loop.Errors[0]);
        Assert.True(loop.Loop.Application.HasQuit);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void An_unknown_log_level_counts_as_info(int verbose)
    {
        // The anonymous object takes its key from the parameter's name, so renaming `verbose`
        // would override a different setting.
        using var game = new WholeGame(_atSplash.WithConfig(new { verbose }));
        Assert.Equal(LogLevelDef.Info, Logger.LogLevel);
    }

    [Fact]
    public void The_program_brings_a_server_of_its_own()
    {
        using var game = new WholeGame(_atTitle);
        // No address is configured here, unlike in `WithVersionReply`; the port differs from run
        // to run, so a pattern is compared.
        Assert.Matches("^http://127.0.0.1:[0-9]+$", GameApp.Instance().GetGameConfig().platformUrl);
    }

    [Fact]
    public void The_script_host_starts_the_same_game()
    {
        const string hostLine = "The script host has loaded";
        var linked = StartAndDescribe(useScriptHost: false);
        var hosted = StartAndDescribe(useScriptHost: true);
        ComponentRegistry.Add(typeof(Hotfix.Program).Assembly); // the hosted copy has put its own components first
        // Guards the comparison below, which two equally incomplete starts would also pass.
        Assert.Contains(linked, line => line.EndsWith(LogicStarted, StringComparison.Ordinal));
        // The host may add exactly one line; `RemoveAll` counts it and takes it out, so that the
        // rest can be compared in order.
        Assert.Equal(1, hosted.RemoveAll(line => line.Contains(hostLine)));
        Assert.Equal(linked, hosted);
    }

    [Fact]
    public void The_script_host_says_which_file_it_misses()
    {
        using var loop = new TestLoop();
        Assert.Throws<InvalidOperationException>(ScriptHostManager.LoadScriptHost);
        // The lines are joined without line breaks, because the dot in the pattern would not match
        // one and the two messages may be on separate lines.
        Assert.Matches(@"Download dll\(.*Assemblies/Hotfix.dll\).*Load HotUpdate Scripts failed", string.Concat(Lines));
    }

    [Fact]
    public void A_waiting_screen_holds_the_game_logic_back_until_it_is_clicked()
    {
        using var game = new WholeGame(_atSplash);
        // The scene must be loaded to find the screen in it, but the logic must not have started
        // yet.
        game.Until(() => game.Loop.Scenes.Find("Game") != null);
        var wait = game.Loop.Scenes.Find("Game")!.Roots.Single(root => root.Name == "Wait");
        wait.Active = true;
        game.Seconds(3);
        // The shell has got as far as its localization, so it is the waiting screen that holds
        // back the logic, not a stuck start.
        Assert.NotNull(GameApp.Instance().GetLocalization());
        Assert.Equal(0, LogicStarts);
        game.Tap("Wait/Continue");
        Assert.False(wait.Active);
        game.Until(() => game.IsShown("LoginLayer"));
        Assert.Equal(1, LogicStarts);
    }

    /// <summary>The message must still be there when the loading picture would have faded.</summary>
    private static void ReadAndQuit(WholeGame game, string message)
    {
        game.ExpectError("The game could not start");
        game.Until(() => game.IsShown("MessageDialog"));
        game.Seconds(3);
        Assert.Equal(message, game.TextOf("MessageDialog/TextContent"));
        game.Tap("MessageDialog/ButtonConfirm");
        Assert.True(game.HasQuit);
    }

    private GameOptions WithVersionReply(string json, int status = 200)
    {
        // The server calls this for each request, so all requests get the same reply.
        _server.Answer = _ => (status, Encoding.UTF8.GetBytes(json));
        return _atSplash.WithConfig(new { platformUrl = _server.Address });
    }

    /// <summary>The game's log lines up to the title screen, and the names of the root objects there.</summary>
    private List<string> StartAndDescribe(bool useScriptHost)
    {
        // The log is shared by both starts of a test, so the lines of the earlier one are skipped.
        int earlierLines = Lines.Count;
        using var game = new WholeGame(_atTitle.WithJson("Game/GameSettings.json", new { useScriptHost }));
        var objects = game.Loop.Scenes.All.SelectMany(scene => scene.Roots).Select(root => root.Name);
        // `objects` is a lazy query over the loaded scenes; it is evaluated here and must be,
        // before the game closes.
        List<string> description = [.. Lines.Skip(earlierLines).Where(line => line.Contains("#Game#")), .. objects];
        game.Close();
        return description;
    }

    private sealed class FailsAfter(float seconds) : ICloudServices
    {
        /// <summary>
        /// As the method is async, the exception arrives through the returned task even with a
        /// delay of 0.
        /// </summary>
        public async Task Start(string environment)
        {
            await Wait.Seconds(seconds);
            throw new InvalidOperationException("broken");
        }
    }
}
