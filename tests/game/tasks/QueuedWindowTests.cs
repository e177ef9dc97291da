using Hotfix.Game.Modules;

namespace Tests.Game.Tasks;

public sealed class QueuedWindowTests
{
    [Fact]
    public void A_queued_window_waits_for_one_that_is_still_loading()
    {
        using var game = new WholeGame(new() { Level = 6 });
        game.Tap("ButtonSetting");
        Assert.Empty(game.Windows);
        var turn = UTHNonOverlayableCtrl.WaitUntilAvailable(default);
        game.Seconds(1);
        Assert.False(turn.IsCompleted);
        game.Tap("SettingPanel/ButtonClose");
        game.Await(turn, 2);
    }

    [Fact]
    public void A_window_that_waits_for_another_one_opens_after_a_journey_has_closed_that()
    {
        using var game = new WholeGame(new() { Level = 6 });
        game.Tap("ButtonGoTo");
        game.Seconds(1);
        var turn = UTHNonOverlayableCtrl.WaitUntilAvailable(default);
        game.Given.OnMurmurIsle();
        Assert.True(turn.IsCompleted);
    }
}
