using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Tests.Framework;

namespace Tests.Game.Player;

public sealed class LogTests
{
    /// <summary>Whoever reads a log must not be able to play as somebody else.</summary>
    [Fact]
    public void No_log_of_a_whole_run_holds_what_opens_an_account()
    {
        using var backend = new Backend();
        using var log = new LogRecorder();
        using var game = new PlayedGame(backend);
        PlayedGame.Arrive();
        HotfixApp.GetModule<UiBlockingModule>().ChangeLockState(UiBlockType.TaskUi, true);
        Assert.True(game.Wait(PlayedGame.Player.SetUserName("Marn")));
        Assert.True(game.Wait(PlayedGame.Sync.SyncImmediately()));
        game.Visit(SceneDef.MysterySceneId);
        game.Loop.Input.AskToClose();
        game.StepUntil(() => game.HasQuit, "It saves and closes.");
        HotfixApp.Instance().Destroy();

        string[] files = Directory.GetFiles(Path.Combine(game.Loop.World.Services.UserFolder, "logs"), "*", SearchOption.AllDirectories);
        Assert.Equal(2, files.Length);
        string[] lines = [.. log.Lines, .. backend.Log, .. files.SelectMany(File.ReadLines)];
        Assert.Contains(lines, line => line.Contains("[SEND MSG] ID: GuestLogin"));
        Assert.Contains(lines, line => line.Contains("Full Data uploaded: {"));
        Assert.DoesNotContain(lines, line => line.Contains(PlayedGame.MachineId) || line.Contains(game.Session));
    }
}
