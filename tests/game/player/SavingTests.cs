/*
 * Tests when the game uploads its state and what the player learns when that fails or the window
 * closes. Mishaps decides for each request how the server answers: late, with an error code, with
 * another body, or as usual when it gives null. The tests then count Uploads, look at Accepted for
 * what the server has taken, and read the windows on the screen. All waiting is in game time, so
 * the limits in Until are part of what is tested.
 */
using Clientproto;
using Game.Constant;
using Game.Network;
using Google.Protobuf;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using LocalServer;

namespace Tests.Game.Player;

public sealed class SavingTests
{
    /// <summary>
    /// The first answer never comes, the second comes at once with an error code.
    /// </summary>
    private static readonly Mishap _never = new() { Delay = Timeout.InfiniteTimeSpan },
        _refused = new() { Code = WholeGame.Refused };

    [Fact]
    public void The_state_is_saved_every_ten_seconds_and_at_each_change_of_focus()
    {
        using var game = new WholeGame();
        // Starts the count right after an upload, so the timer is at its beginning: nothing after
        // 9.5 seconds, one upload after 10.5.
        game.UntilSaved();
        int start = game.Uploads;
        game.Seconds(9.5);
        Assert.Equal(start, game.Uploads);
        game.Seconds(1);
        Assert.Equal(start + 1, game.Uploads);
        // Losing and regaining focus each upload once, which makes three together with the one of
        // the timer.
        foreach (bool focused in new[] { false, true })
        {
            game.World.Input.Focus(focused);
            game.Seconds(.1);
        }
        Assert.Equal(start + 3, game.Uploads);

        // Entering another island restarts the ten seconds, without a second timer.
        game.Seconds(5);
        game.Await(game.Module<SceneSwitchModule>().ChangeScene(SceneDef.MysterySceneId, 0));
        game.Until(() => game.Island.CurrentSceneId == SceneDef.MysterySceneId);
        game.UntilIsland();
        start = game.Uploads;
        // The old timer had already run for five seconds, so it would fire within these seven if
        // it were still alive.
        game.Seconds(7);
        Assert.Equal(start, game.Uploads);
        game.Seconds(3);
        Assert.Equal(start + 1, game.Uploads);
        Assert.NotEmpty(game.StoredPlayer.Islands[SceneDef.MysterySceneId].ItemList);
    }

    [Fact]
    public void There_is_one_upload_at_a_time_and_the_next_is_fresh()
    {
        using var game = new WholeGame();
        game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(1) };
        var (start, gold) = (game.Uploads, game.Player.Gold);
        var uploads = new List<Task<bool>>();
        // The first call sends the gold as it is now. The other four come while that upload is
        // under way and share a second one, which is put together only when it starts and so holds
        // all five coins. That makes two uploads for five calls.
        for (int i = 0; i < 5; i++)
        {
            uploads.Add(game.Module<PlayerSyncModule>().SyncImmediately());
            game.Player.AddPlayerResources(1, 0);
            game.Step();
        }
        Assert.Equal(gold, game.Accepted.Gold);
        uploads.ForEach(upload => Assert.True(game.Await(upload)));
        Assert.Equal((start + 2, gold + 5), (game.Uploads, game.Accepted.Gold));
    }

    [Fact]
    public void Pauses_stop_what_comes_by_itself()
    {
        using var game = new WholeGame();
        var sync = game.Module<PlayerSyncModule>();
        int start = game.Uploads;
        game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(1) };
        var running = sync.SyncImmediately();
        game.World.Input.Focus(false); // queues an upload behind it, which the pause drops
        game.Step();
        // Two pauses without a holder are ended by the single ResumeUpload further down, so they
        // are not counted. A holder's pause is kept apart from them.
        sync.PauseUpload();
        sync.PauseUpload();
        sync.PauseUpload(game);
        sync.ResumeUpload(game); // ends only this holder's pause
        // Long enough for the ten-second timer to fire twice if it were not paused.
        game.Seconds(25, step: .1f);
        game.World.Input.Focus(true);
        Assert.True(game.Await(running));
        // A direct call goes through despite the pause. With the one that was running it makes
        // two; the queued upload, the timer and the focus add none.
        Assert.True(game.Await(sync.SyncImmediately()));
        Assert.Equal(start + 2, game.Uploads);

        sync.ResumeUpload();
        game.UntilSaved();

        // Resuming uploads does not end the pause after a lost session.
        GameEvents.Dispatch(EventIdDef.SessionError);
        sync.PauseUpload();
        sync.ResumeUpload();
        game.Seconds(25, step: .1f);
        // Closing uploads nothing either after the lost session, so the third upload is the one
        // from before it.
        game.Close();
        Assert.Equal(start + 3, game.Uploads);
    }

    /// <summary>Both messages have one button, and it ends the program without another question.</summary>
    [Theory]
    [InlineData(false, "A new version is ready")]
    [InlineData(true, "You have signed in somewhere else")]
    public void What_ends_the_game_is_told_once(bool isSessionLost, string message)
    {
        using var game = new WholeGame();
        game.Mishaps = _ =>
            isSessionLost
                ? new() { Code = ServerReturnCode.SessionError }
                : new() { Reply = new S2C_SetData { SetData = new() { ForceUpdate = true } } };
        // The second round would open a second window if the message were not told just once.
        for (int i = 0; i < 2; i++)
        {
            // A demand to update comes with a successful answer, so the state counts as saved; a
            // lost session makes the upload fail.
            Assert.Equal(!isSessionLost, game.Await(game.Module<PlayerSyncModule>().SyncImmediately()));
            game.Seconds(1);
        }
        Assert.Equal(["MessageDialogHigh"], game.Windows);
        Assert.True(game.Reads(message));
        game.Tap("MessageDialog/ButtonClose");
        Assert.True(game.HasQuit);
    }

    [Fact]
    public void The_answer_to_another_command_saves_nothing()
    {
        using var game = new WholeGame();
        game.ExpectError("Deserialize PackResp failed");
        game.ExpectError("Player data upload failed");
        // The answer is well formed but names the command EnterScene, so it must not pass as proof
        // that the state was saved.
        game.Mishaps = _ => new() { Body = new PackResp { Cmd = (uint)ID.EnterScene }.ToByteArray() };
        Assert.False(game.Await(game.Module<PlayerSyncModule>().SyncImmediately()));
    }

    [Fact]
    public void A_closing_window_saves_first()
    {
        using var game = new WholeGame();
        game.Given.Has(ResourceType.Gold, 207);
        game.World.Input.AskToClose();
        // Two requests before the next step count as one. Only a second request after the question
        // is on the screen ends the game unsaved.
        game.World.Input.AskToClose();
        game.Step();
        Assert.False(game.HasQuit);
        game.Until(() => game.HasQuit, .5);
        Assert.Equal(207, game.Accepted.Gold);
    }

    [Fact]
    public void What_is_won_while_the_window_closes_is_saved()
    {
        using var game = new WholeGame();
        game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(1) };
        game.World.Input.AskToClose();
        game.Seconds(.5);
        // The upload begun by closing is half done and lacks this gold, so the game has to send
        // another before it quits. Two uploads of a second each fit into the limit of three.
        game.Given.Has(ResourceType.Gold, 777);
        game.Until(() => game.HasQuit, 3);
        Assert.Equal(777, game.Accepted.Gold);
    }

    [Fact]
    public void When_saving_fails_the_player_decides()
    {
        using var game = new WholeGame();
        game.ExpectError("Player data upload failed");
        game.Mishaps = _ => _refused;
        AskToClose(game, "Your last steps could not be saved");
        // The red button returns to the game, which is why closing can be tried again; the green
        // one quits without saving.
        game.Tap("SimpleDialog/ButtonRed");
        game.Seconds(1);
        AskToClose(game, "Your last steps could not be saved");
        game.Tap("SimpleDialog/ButtonGreen");
        Assert.True(game.HasQuit);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_slow_last_upload_closes_the_window_when_it_succeeds_and_says_so_when_it_fails(bool succeeds)
    {
        using var game = new WholeGame();
        game.ExpectError("Player data upload failed");
        game.Mishaps = _ => (succeeds ? new() : _refused) with { Delay = TimeSpan.FromSeconds(4) };
        // The question appears while the answer is still on its way. The answer then either closes
        // the window by itself or replaces the question with the failure message.
        AskToClose(game, "Your island is still being saved");
        game.Until(() => succeeds ? game.HasQuit : game.Reads("could not be saved"), 4);
    }

    [Fact]
    public void Who_closes_the_window_twice_means_it()
    {
        using var game = new WholeGame();
        // No answer will ever come, so only the second request can end the game.
        game.Mishaps = _ => _never;
        AskToClose(game, "still being saved");
        game.World.Input.AskToClose();
        game.Step();
        Assert.True(game.HasQuit);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_signal_of_the_system_saves_if_it_can_and_ends_without_asking(bool serverAnswers)
    {
        using var game = new WholeGame();
        game.ExpectError("Player data upload failed");
        game.Mishaps = _ => serverAnswers ? null : _refused;
        game.Given.Has(ResourceType.Gold, 207);
        game.Loop.Application.Terminate();
        // The game must quit within this time in both cases. If the server refuses, it keeps the
        // 200 gold from the start and no question is asked.
        game.Until(() => game.HasQuit, 1.6);
        Assert.Equal(serverAnswers ? 207 : 200, game.Accepted.Gold);
    }

    [Fact]
    public void A_disk_that_takes_nothing_is_named_to_player_and_log()
    {
        using var game = new WholeGame();
        game.ExpectError("upload failed");
        game.ExpectError("SetData failed");
        Directory.CreateDirectory(Path.Combine(game.UserFolder, "server", game.Player.UID + ".player.next")); // stands where the next file goes
        game.UntilSaved();
        // The message has to follow the failed upload within a second, without waiting for the
        // next one.
        game.Until(() => game.Reads("Your island cannot be saved. Is the disk full, or is another program"), 1);
        Assert.Contains(game.Errors, error => error.Contains("SetData failed"));
    }

    [Fact]
    public void A_state_that_cannot_be_put_together_is_told_of_and_keeps_the_window_open()
    {
        using var game = new WholeGame();
        game.ExpectError("Player data upload failed");
        game.Given.OnIsland(4);
        game.Module<BlockModule>().RemoveSceneBlock(game.Island.CurrentSceneId); // every snapshot throws now

        // Eleven seconds cover one full interval of the timer, so the message comes from an upload
        // that nobody asked for.
        game.Until(() => game.Reads("Your island cannot be saved. Is the disk full, or is another program"), 11, step: .1f);
        AskToClose(game, "Your last steps could not be saved");
    }

    /// <summary>
    /// Only requests the close and waits up to two seconds for the question; the answer is left to
    /// the caller.
    /// </summary>
    private static void AskToClose(WholeGame game, string question)
    {
        game.World.Input.AskToClose();
        game.Until(() => game.Reads(question), 2);
    }
}
