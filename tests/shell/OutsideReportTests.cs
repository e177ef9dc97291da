using Game;
using Game.Constant;
using Game.Core.EventLog;
using Ostrel.Core.Loggers;
using Platform;
using Tests.Framework;

namespace Tests.Shell;

/// <summary>What the shell tells the log and the outside services.</summary>
public sealed class OutsideReportTests
{
    private sealed class Reporter : ICrashReporter
    {
        public List<string> Calls { get; } = [];

        public void Start(string applicationId, bool debug) => Calls.Add($"{applicationId} {debug}");

        public void Describe(string deviceId, string deviceModel, string appVersion, string appChannel) =>
            Calls.Add($"{deviceId} {appVersion} {appChannel}");

        public void Report(string message) => Calls.Add(message);
    }

    [Fact]
    public void The_start_hands_the_configuration_to_those_who_need_it()
    {
        var reporter = new Reporter();
        using var game = new WholeGame(
            new GameOptions { Services = services => services with { CrashReporter = reporter } }.WithConfig(
                new { crashReportAppId = "isle", cdnUrl = "https://example.com/content" }
            )
        );
        Assert.Equal("https://example.com/content", game.Loop.Assets.DownloadUrl);
        Assert.True(game.World.Window.KeepsScreenAwake);
        Assert.Equal(["isle False", $"{game.Loop.Device.HashedId} 1.0.0 local"], reporter.Calls);
        game.ExpectError("the lamp is out");
        Logger.Warning(LogTagDef.Game, "the lamp is low");
        Logger.Error(LogTagDef.Game, "the lamp is out");
        Assert.Contains("the lamp is out\nTests.Shell.OutsideReportTests:", Assert.Single(reporter.Calls.Skip(2)));

        foreach (int quadrant in GameApp.Instance().GetGameSettings().touchQuadrantRequired)
        {
            game.World.Input.Tap(new(quadrant is 1 or 3 ? 660 : 674, quadrant is 1 or 2 ? 370 : 740));
            game.Seconds(.15);
        }
        Assert.True(game.IsShown("Console/Levels"));
        game.SavePicture("console");
        game.Tap("Console/Close");
        Assert.False(game.IsShown("Console/Levels"));
    }

    [Fact]
    public void An_event_is_logged_without_the_device()
    {
        using var loop = new TestLoop();
        using var log = new LogRecorder();
        var values = new Dictionary<string, string>
        {
            ["role_name"] = "Zoë \"Z\"",
            ["device_id"] = "12",
            ["account"] = loop.Loop.Device.Id,
        };
        new EventLogController(new Analytics()).SendEvent("login", values);
        Assert.Equal(
            ["""Info Game: SendEventInternal - eventName: login, params: {"role_name":"Zoë \"Z\"","device_id":"***","account":"***"}"""],
            log.Lines
        );
    }
}
