using Clientproto;
using Game.Constant;
using Game.Network;
using GameEngine;
using Google.Protobuf;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.UI.Common.Dialogs;
using Ostrel.Core.Loggers;
using Tests.Framework;

namespace Tests.Game.Player;

public sealed class SavingTests : IDisposable
{
    private readonly Backend _backend = new();
    private PlayedGame? _game;

    public void Dispose()
    {
        _game?.Dispose();
        _backend.Dispose();
    }

    private PlayedGame Start()
    {
        _game = new(_backend);
        PlayedGame.Arrive();
        return _game;
    }

    private int Gold(int upload) => _backend.Accepted[upload].State.Gold;

    [Fact]
    public void The_state_is_saved_every_ten_seconds_and_at_each_change_of_focus()
    {
        var game = Start();
        game.Seconds(9.5);
        Assert.Empty(_backend.Accepted);
        game.Seconds(1);
        game.StepUntil(() => _backend.Accepted.Count == 1, "It comes after ten seconds.");

        foreach (bool focused in new[] { false, true })
        {
            int before = _backend.Accepted.Count;
            GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GameFocusChange, focused);
            game.StepUntil(() => _backend.Accepted.Count > before, "It comes at once.");
        }

        // Another island begins the ten seconds anew, and there are not two clocks then.
        game.Seconds(5);
        game.Visit(SceneDef.MysterySceneId);
        PlayedGame.Arrive();
        game.Seconds(9.5);
        Assert.Equal(3, _backend.Accepted.Count);
        game.Seconds(1);
        game.StepUntil(() => _backend.Accepted.Count == 4, "It comes after ten seconds.");
        Assert.Equal([1, 1, 1, 2], _backend.Accepted.Select(upload => upload.State.Scene.SceneId));
        Assert.Equal([10001, 10002, 10003, 10004], _backend.Accepted.Select(upload => (int)upload.State.MessageID));
    }

    [Fact]
    public void There_is_one_upload_at_a_time_and_the_next_is_fresh()
    {
        var game = Start();
        var gate = new TaskCompletionSource();
        _backend.Gate = gate.Task;
        int start = PlayedGame.Player.Gold;
        var uploads = new List<Task<bool>>();
        for (int i = 0; i < 5; i++)
        {
            uploads.Add(PlayedGame.Sync.SyncImmediately());
            PlayedGame.Player.AddPlayerResources(1, 0);
            game.Step(.01);
        }
        gate.SetResult();
        Assert.All(uploads, upload => Assert.True(game.Wait(upload)));
        Assert.Equal(2, _backend.Accepted.Count);
        Assert.Equal((start, start + 5), (Gold(0), Gold(1)));
    }

    [Fact]
    public void Pauses_stop_what_comes_by_itself()
    {
        var game = Start();
        PlayedGame.Sync.PauseUpload();
        PlayedGame.Sync.PauseUpload();
        game.Seconds(25);
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GameFocusChange, false);
        Assert.True(game.Wait(PlayedGame.Sync.SyncImmediately()));
        Assert.Single(_backend.Accepted);

        PlayedGame.Sync.ResumeUpload();
        game.Seconds(10.5);
        game.StepUntil(() => _backend.Accepted.Count == 2, "One call resumes.");

        // A session that is over stays over, whatever else ends a pause.
        GameEvents.Dispatch(EventIdDef.SessionError);
        PlayedGame.Sync.PauseUpload();
        PlayedGame.Sync.ResumeUpload();
        game.Seconds(25);
        Assert.Equal(2, _backend.Accepted.Count);
        game.Loop.Input.AskToClose();
        game.Step(.01);
        Assert.True(game.HasQuit);
    }

    /// <summary>Both messages have one button, and it ends the program without another question.</summary>
    [Theory]
    [InlineData(false, "A new version is ready")]
    [InlineData(true, "You were signed in elsewhere")]
    public void What_ends_the_game_is_told_once(bool isSessionLost, string message)
    {
        using var log = new LogRecorder(LogLevelDef.Warning);
        var game = Start();
        _backend.Answer = (
            isSessionLost
                ? new PackResp { Ret = ServerReturnCode.SessionError }
                : new PackResp { RespData = new S2C_SetData { SetData = new() { ForceUpdate = true } }.ToByteString() }
        ).ToByteArray();
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(!isSessionLost, game.Wait(PlayedGame.Sync.SyncImmediately()));
            game.StepUntil(() => MessageDialogHigh.IsOpen, "It is told.");
            game.Seconds(1);
        }
        var screen = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Loading)!;
        var dialog = Assert.Single(
            Enumerable.Range(0, screen.ChildCount).Select(screen.GetChild),
            child => child.Find("PanelBG/ButtonClose") != null
        );
        Assert.StartsWith(message, dialog.Find("PanelBG/ImageContent/TextContent")!.GetComponent<Text>()!.Value);
        game.Tap(dialog.Find("PanelBG/ButtonClose")!);
        Assert.True(game.HasQuit);
        Assert.DoesNotContain(log.Lines, line => line.Contains("upload failed"));
    }

    [Fact]
    public void A_closing_window_saves_first()
    {
        var game = Start();
        PlayedGame.Player.AddPlayerResources(7, 0);
        game.Loop.Input.AskToClose();
        game.Step(.01);
        Assert.False(game.HasQuit);
        game.Loop.Input.AskToClose();
        var time = TimeProvider.System.GetTimestamp();
        game.StepUntil(() => game.HasQuit, "It closes.");
        Assert.InRange(TimeProvider.System.GetElapsedTime(time).TotalSeconds, 0, 2);
        Assert.Equal(PlayedGame.Player.Gold, Gold(0));
    }

    [Fact]
    public void Without_a_server_the_player_decides()
    {
        var game = Start();
        _backend.Break();
        var question = Close(game);
        Assert.StartsWith("Your last steps could not be saved", question.Find("SafeArea/PanelBG/TextContent")!.GetComponent<Text>()!.Value);
        game.Tap(question.Find("SafeArea/PanelBG/GroupButton/ButtonRed")!);
        game.Seconds(1);
        Assert.False(game.HasQuit);

        game.Tap(Close(game).Find("SafeArea/PanelBG/GroupButton/ButtonGreen")!);
        Assert.True(game.HasQuit);
    }

    [Fact]
    public void Who_closes_the_window_twice_means_it()
    {
        var game = Start();
        _backend.Gate = new TaskCompletionSource().Task;
        Close(game);
        game.Loop.Input.AskToClose();
        game.Step(.01);
        Assert.True(game.HasQuit);
        Assert.Empty(_backend.Accepted);
    }

    /// <summary>And waits for the question that a server without an answer leads to.</summary>
    private static SceneObject Close(PlayedGame game)
    {
        game.Loop.Input.AskToClose();
        game.Step(.01);
        var dialogs = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Dialog)!;
        for (double seconds = 0; seconds < 2 && dialogs.ChildCount == 0; seconds += .02)
        {
            Thread.Sleep(1);
            game.Step(.02);
        }
        Assert.False(game.HasQuit);
        game.Seconds(1);
        return dialogs.GetChild(0).Object;
    }
}
