/*
 * Checks that watching a video opens the travelling trunk and the bottle exactly once each. Both
 * tests double-tap the video button, wait up to 60 seconds for the dialog to close, and restart
 * before counting, so the reward must be saved and not doubled.
 */
using Hotfix.Game.UI.Popup;
using static Tests.GoodsIds;

namespace Tests.Game.Shop;

public sealed class FetchDialogTests
{
    [Fact]
    public void A_video_opens_the_travelling_trunk_once()
    {
        using var game = new WholeGame(new() { Level = 10 });
        game.Given.EmptyBoard();
        game.Tap(game.Given.Item(TravellingTrunk, Given.Row[2]));
        game.Seconds(.6);
        game.SavePicture("fetch-trunk");
        game.DoubleTap("FetchImmediately/ButtonAdvance");
        game.Until(() => !game.IsOpen<FetchImmediately>(), 60);
        game.Restart();
        Assert.Single(game.Items, item => item.GoodsId == CoinTrunk);
    }

    [Fact]
    public void A_video_opens_the_bottle_once()
    {
        using var game = new WholeGame(new() { Level = 10 });
        var (gold, diamonds) = (game.Player.Gold, game.Player.Diamond);
        game.Seconds(1);
        game.PanTo("AdBottle");
        game.Tap("AdBottle/ImageBottle");
        game.Seconds(.6);
        game.SavePicture("fetch-bottle");
        game.DoubleTap("FetchImmediatelyV1/ButtonAdvance");
        game.Until(() => !game.IsOpen<FetchImmediatelyV1>(), 60);
        // The bottle has been used, so tapping it again must not bring the dialog back.
        game.Tap("AdBottle/ImageBottle");
        game.Seconds(.6);
        Assert.False(game.IsOpen<FetchImmediatelyV1>());
        game.Restart();
        Assert.Equal((gold + 100, diamonds + 2), (game.Player.Gold, game.Player.Diamond));
    }
}
