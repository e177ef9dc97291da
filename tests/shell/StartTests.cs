using Game;
using Game.Constant;
using GameEngine;
using Ostrel.Core.Events;
using Tests.Framework;

namespace Tests.Shell;

public sealed class StartTests
{
    private const string Panels = "Screen/Panels/";

    [Fact]
    public void Goes_from_the_splash_to_the_game()
    {
        using var program = new TestProgram();
        program.AnswerVersion("""{"engineVersion":"1.0.0"}""");
        program.StepUntil(() => TestProgram.IsShown(Panels + "SplashWindow"), "The splash opens.");
        program.Loop.Seconds(2);
        Assert.True(TestProgram.IsShown(Panels + "SplashWindow"));
        program.Loop.Seconds(.2);
        Assert.False(TestProgram.IsShown(Panels + "SplashWindow"));
        program.StepUntil(() => TestProgram.IsShown(Panels + "HotfixWindow"), "The loading picture follows.");
        Assert.Equal("Version 1.0.0", TestProgram.TextOf(Panels + "HotfixWindow/SafeArea/PanelVersions/EngineVersion"));

        program.StepUntil(() => program.Calls.Count > 0, "The game logic starts.");
        Assert.Equal(["GET /clientversion?os=3&channel=local&version=1.0.0&language=0 "], program.Server.Requests);
        var scenes = program.Loop.Loop.Scenes;
        Assert.Equal("Game", scenes.Active.Name);
        Assert.Equal("1.0.0", GameApp.Instance().AssetsVersion);
        Assert.Equal(program.Server.Address, GameApp.Instance().GetGameConfig().platformUrl);

        program.Loop.Seconds(.8);
        Assert.NotNull(scenes.Find("Hotfix"));
        program.Loop.Seconds(.7);
        Assert.Null(scenes.Find("Hotfix"));
        Assert.Equal(["Start"], program.Calls);
    }

    [Fact]
    public void A_tap_ends_the_splash()
    {
        using var program = new TestProgram();
        program.StepUntil(() => TestProgram.IsShown(Panels + "SplashWindow"), "The splash opens.");
        program.Loop.Input.Tap(new(100, 100));
        program.Loop.Step(3);
        Assert.False(TestProgram.IsShown(Panels + "SplashWindow"));
    }

    [Theory]
    [InlineData("""{"engineVersion":"0.9.9.9"}""", 200, true)]
    [InlineData("""{"engineVersion":""}""", 200, true)]
    [InlineData("{}", 200, true)]
    [InlineData("""{"engineVersion":"1.0.0.0"}""", 200, false, "UpdateConfirmDialog", "a number that is missing is lower than 0")]
    [InlineData("""{"engineVersion":"1.0.10"}""", 200, false, "UpdateConfirmDialog")]
    [InlineData("""{"engineVersion":"soon"}""", 200, false, "MessageDialog")]
    [InlineData("<html>", 200, false, "MessageDialog")]
    [InlineData("""{"engineVersion":"1.0.0"}""", 500, false, "MessageDialog")]
    public void Only_a_recent_game_may_start(string reply, int status, bool starts, string dialog = "", string why = "")
    {
        using var program = new TestProgram();
        program.Loop.ExpectErrors();
        program.AnswerVersion(reply, status);
        program.Loop.Seconds(2.2);
        program.StepUntil(() => program.Calls.Count > 0 || TestProgram.IsShown(Panels + dialog) && dialog.Length > 0, why);
        Assert.Equal(starts, program.Calls.Count > 0);
        program.Loop.Seconds(3);
        Assert.Equal(!starts, TestProgram.IsShown(Panels + "HotfixWindow"));
    }

    [Theory]
    [InlineData("ButtonAgree", "https://example.com/new", "https://example.com/new")]
    [InlineData("ButtonAgree", "/usr/bin/something", null)]
    [InlineData("ButtonAgree", "", null)]
    [InlineData("ButtonLater", "https://example.com/new", null)]
    public void An_old_game_offers_the_new_one_and_quits(string button, string downloadUrl, string? opened)
    {
        using var program = new TestProgram();
        program.AnswerVersion(
            $$"""{"engineVersion":"2.0","downloadUrl":"{{downloadUrl}}","updateTitle":"News","updateText":"More fog."}"""
        );
        program.Loop.Seconds(2.2);
        program.StepUntil(() => TestProgram.IsShown(Panels + "UpdateConfirmDialog"), "The dialog opens.");
        program.Loop.Seconds(.5);
        Assert.Equal(
            "More fog.",
            TestProgram.TextOf(Panels + "UpdateConfirmDialog/ImageBG/ImageContent/ScrollView/Viewport/Content/TextContent")
        );
        program.Tap(Panels + "UpdateConfirmDialog/ImageBG/" + button);
        Assert.True(program.HasQuit);
        Assert.Equal(opened is null ? [] : [opened], program.Loop.World.Window.Links);
    }

    [Fact]
    public void Asks_before_it_quits_and_tells_everybody()
    {
        using var program = Started();
        var events = GameApp.Instance().GetEventDispatcher();
        var focus = new List<object?>();
        events.AddEventListener((IEvent e) => focus.Add(e.GetContext()), (int)SysEventIdDef.GameFocusChange);
        uint objection = events.AddVoteListener((IVote _) => false, (int)SysEventIdDef.GameWantsToQuit);
        program.Loop.Input.Focus(false);
        program.Loop.Input.AskToClose();
        program.Loop.Step();
        Assert.False(program.HasQuit);
        Assert.Equal([false], focus);

        events.RemoveVoteListener(objection);
        program.Loop.Input.AskToClose();
        program.Loop.Step();
        Assert.True(program.HasQuit);
        Assert.Equal(["Start", "OnApplicationQuit"], program.Calls);
        Assert.NotSame(events, GameApp.Instance().GetEventDispatcher());
    }

    [Fact]
    public void A_start_that_fails_ends_with_a_message()
    {
        using var program = new TestProgram(new GameLogic(() => throw new InvalidOperationException("broken"), () => { }));
        program.Loop.ExpectErrors();
        program.AnswerVersion("{}");
        program.Loop.Seconds(2.2);
        program.StepUntil(() => TestProgram.IsShown(Panels + "MessageDialog"), "The dialog opens.");
        program.Loop.Seconds(3);
        program.Tap(Panels + "MessageDialog/ImageBG/ButtonConfirm");
        Assert.True(program.HasQuit);
    }

    [Fact]
    public void Without_its_settings_the_game_says_so_and_still_quits()
    {
        using var loop = new TestLoop();
        loop.ExpectErrors();
        new SceneObject("Launch").AddComponent<Launch>();
        loop.Step();
        Assert.Equal(["Config asset is missing!"], loop.Errors);
        loop.Loop.Application.Quit();
        Assert.True(loop.Loop.Application.HasQuit);
        Assert.Single(loop.Errors);
    }

    [Fact]
    public async Task The_program_brings_a_server_of_its_own()
    {
        await using var parts = new global::Desktop.Parts();
        using var program = new TestProgram(parts);
        program.Loop.Seconds(2.2);
        program.StepUntil(() => program.Loop.Loop.Scenes.Active.Name == "Game", "The version is checked.");
        program.Loop.Step(10);
        Assert.Matches("^http://127.0.0.1:[0-9]+$", GameApp.Instance().GetGameConfig().platformUrl);
        Assert.Empty(program.Server.Requests);
    }

    [Fact]
    public void The_script_host_starts_the_same_game()
    {
        var linked = Play(new(Hotfix.Program.Start, Hotfix.Program.OnApplicationQuit));
        var hosted = Play(LoadScriptHost());
        GameEngine.ComponentRegistry.Add(typeof(Hotfix.Program).Assembly); // the hosted copy has put its own components first
        Assert.Contains(linked, line => line.EndsWith("Init managers success, Game start", StringComparison.Ordinal));
        Assert.Equal(linked, hosted);
    }

    [Fact]
    public void The_script_host_says_which_file_it_misses()
    {
        using var log = new LogRecorder();
        using var loop = new TestLoop();
        Assert.Throws<InvalidOperationException>(ScriptHostManager.LoadScriptHost);
        Assert.Matches(@"Download dll\(.*Assemblies/Hotfix.dll\).*Load HotUpdate Scripts failed", string.Concat(log.Lines));
    }

    [Fact]
    public void A_waiting_screen_holds_the_game_logic_back_until_it_is_clicked()
    {
        using var program = new TestProgram();
        program.AnswerVersion("{}");
        program.Loop.Seconds(2.2);
        Func<SceneObject?> wait = () => program.Loop.Loop.Scenes.Find("Game")?.Roots.Single(root => root.Name == "Wait");
        program.StepUntil(() => wait() != null, "The game's scene loads.");
        wait()!.Active = true;
        program.StepUntil(() => GameApp.Instance().GetLocalization() != null, "The services start.");
        program.Loop.Seconds(2);
        Assert.Empty(program.Calls);
        program.Tap("Wait/Continue");
        Assert.Equal(["Start"], program.Calls);
        Assert.False(wait()!.Active);
    }

    private static GameLogic LoadScriptHost()
    {
        using var loop = new TestLoop(content: true);
        return ScriptHostManager.LoadScriptHost();
    }

    /// <summary>What the game tells the log, and the objects that come of it.</summary>
    private static List<string> Play(GameLogic logic)
    {
        using var log = new LogRecorder();
        using var program = new TestProgram(logic);
        program.AnswerVersion("{}");
        program.Loop.Seconds(2.2);
        program.StepUntil(() => log.Lines.Exists(line => line.EndsWith("Game start", StringComparison.Ordinal)), "The game starts.");
        program.Loop.Seconds(2);
        var objects = program.Loop.Loop.Scenes.All.SelectMany(scene => scene.Roots).Select(root => root.Name);
        return [.. log.Lines.Where(line => line.Contains("#Game#")), .. objects];
    }

    private static TestProgram Started()
    {
        var program = new TestProgram();
        program.AnswerVersion("{}");
        program.Loop.Seconds(2.2);
        program.StepUntil(() => program.Calls.Count > 0, "The game logic starts.");
        program.Loop.Seconds(2);
        return program;
    }
}
