/*
 * Checks the rewarded videos themselves: the test panel with its countdown, the answer given to
 * the caller, windows that close under a tap, and the daily tasks. With AsksPlayer the panel is
 * shown and tapped like any window; without it game.Choice.Video decides how a video ends. Daily
 * progress is read from DailyAdModule, also after restarts, so saving is tested along with
 * counting.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Platform;

namespace Tests.Game.Shop;

public sealed class VideoTests
{
    private static readonly GameOptions _level = new() { Level = 6 };

    [Fact]
    public void The_video_panel_pays_after_its_countdown_and_not_when_skipped()
    {
        using var game = new WholeGame(_level with { AsksPlayer = true });
        game.Tap("ButtonAd");
        game.Tap("ButtonToFinish");
        game.Tap("TestVideoPanel/ButtonSkip");
        game.Until(() => game.Reads("The video did not finish"));
        Assert.False(game.IsShown("DailyAdDialog/Mark"));

        // Two quick taps must lead to one video. A second panel would still be open at the last
        // assertion.
        game.DoubleTap("ButtonToFinish");
        // The mark is absent after 4 seconds and must come within 2 more, which places the end of
        // the countdown between 4 and 6 seconds.
        game.Seconds(4);
        Assert.False(game.IsShown("DailyAdDialog/Mark"));
        game.Until(() => game.IsShown("DailyAdDialog/Mark"), 2);
        Assert.False(game.IsOpen<TestVideoPanel>());
    }

    [Theory]
    [InlineData(VideoChoice.Watch, 0)]
    [InlineData(VideoChoice.Skip, 1)]
    [InlineData(VideoChoice.None, 1)]
    public void Every_video_answers_its_caller_frees_the_screen_and_loads_the_next(VideoChoice choice, int result)
    {
        using var game = new WholeGame(_level);
        var videos = HotfixApp.Instance().GetAdManager();
        game.Choice.Video = choice;
        // A watched video answers 0, and both a skipped one and none at all answer 1. Await gives
        // up after its limit, so a caller left without an answer fails the test.
        Assert.Equal(result, game.Await(videos.ShowRewardedAd(default), 1));
        // This tap only works if the video no longer blocks the screen.
        game.Tap("ResourcesDiamond/PanelAdd");
        game.Choice.Video = VideoChoice.Watch;
        // The second video must succeed whatever the first one did, so the next one has to be
        // loaded after a failure too.
        Assert.Equal(0, game.Await(videos.ShowRewardedAd(default), 1));
    }

    /// <summary>The window would be gone before the video ends, and with it the reward.</summary>
    [Theory]
    [InlineData("ButtonAd", "DailyAdDialog", "ButtonToFinish")]
    [InlineData("ResourcesPower/PanelAdd", "ManualShopPanel", "AdvertiseContent/BuyButton")]
    public void A_window_that_closes_starts_no_video(string opens, string window, string video)
    {
        using var game = new WholeGame(_level with { Saved = state => state.Scene.ActionShop.HighActionFreeFlag = false });
        game.Tap(opens);
        // The button's point is kept from before the closing, as the tap has to land while the
        // window is still shown but already on its way out.
        var button = game.PointOf(video);
        game.Tap(window + "/ButtonClose");
        Assert.True(game.IsShown(window));
        game.Tap(button);
        game.Until(() => !game.IsShown(window));
        // Both counters are checked for both windows: no daily video was counted, and the power
        // video is still on offer.
        Assert.Equal(0, game.Module<DailyAdModule>().GetDailyAdData(1)!.CompleteCount);
        Assert.True(AdvertisingUtils.CanShowAdvertising(AdvertisingType.PowerAd));
    }

    [Fact]
    public void Daily_videos_count_with_a_pause_pay_into_one_bubble_and_begin_anew_at_midnight()
    {
        using var game = new WholeGame(_level);
        // The module is fetched anew at each call, so the count stays right after a restart has
        // replaced the game's modules.
        int Count(int task) => game.Module<DailyAdModule>().GetDailyAdData(task)!.CompleteCount;
        void Watch()
        {
            game.Tap("ButtonToFinish");
            game.Seconds(.5);
        }
        game.Tap("ButtonAd");
        Watch();
        // This video comes half a second after the first and is refused, leaving the counts at (1,
        // 0).
        Watch();
        Assert.True(game.Reads("Take a breath"));
        Assert.Equal((1, 0), (Count(1), Count(2)));
        // 121 seconds are enough for the pause. Both videos go to the second task, which makes the
        // counts (1, 2) and three videos in all.
        for (int i = 0; i < 2; i++)
        {
            game.Skip(121);
            Watch();
        }

        game.KillAndRestart(); // that they were watched is saved already
        // Three counted videos have put three goods into a single bubble, in the order they were
        // earned.
        Assert.Equal(
            [1183002, 1151001, 1151001],
            Assert.Single(game.Module<BubbleModule>().GetAllBubbleData()).GoodsDrop.GetGoodsDropIds()
        );
        game.Tap("ButtonAd");
        Assert.Equal((1, 2), (Count(1), Count(2)));
        // The clock passes midnight with the dialog open, so the next video must count for the
        // first task of the new day and not be added to the old counts.
        game.Skip(ServerClock.SecondsToNextDay + 5);
        Watch();

        game.Restart(); // what was watched after midnight counts
        game.Given.WindowsClosed();
        game.Tap("ButtonAd");
        game.Until(game.IsOpen<DailyAdDialog>);
        Assert.Equal((1, 0), (Count(1), Count(2)));
    }
}
