/*
 * Plays whole games at level 6 to check goods that a rewarded video unlocks: the bottle, the
 * Travelling Trunk with the coin trunk it turns into, and a spirit's offers. Each test builds its
 * own WholeGame, arranges the board through Given, acts by taps, and moves the clock with Skip or
 * with a restart that lasts some time away. Most waits are polls with Until, since views and
 * exchanged goods need some frames to appear. Restarting before an assertion makes the test read
 * what was saved rather than what was in memory.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Platform;
using static Tests.GoodsIds;

namespace Tests.Game.Shop;

/// <summary>The bottle, the travelling trunk and a spirit's goods.</summary>
public sealed class VideoGoodsTests
{
    private const int SailorsChest = 1151002;
    private static readonly GameOptions _level = new() { Level = 6 };

    [Fact]
    public void The_bottle_pays_and_comes_back_after_an_hour()
    {
        using var game = new WholeGame(_level);
        var (gold, diamonds) = (game.Player.Gold, game.Player.Diamond);
        game.Tap("ButtonBottle");
        game.Seconds(2); // the camera goes there
        game.Tap("AdBottle/ImageBottle");
        game.Tap("FetchImmediatelyV1/ButtonAdvance");
        game.Until(() => game.IsShown("AdBottle/TimeBg"));

        // The reward and the hour of waiting are checked after a restart, so both must have been
        // saved when the bottle paid.
        game.Restart();
        Assert.Equal((gold + 100, diamonds + 2), (game.Player.Gold, game.Player.Diamond));
        Assert.False(game.IsShown("ButtonBottle"));
        game.Skip(TimeSpan.FromHours(1));
        Assert.True(game.IsShown("ButtonBottle") && !game.IsShown("AdBottle/TimeBg"));
    }

    [Fact]
    public void A_bad_reward_text_does_not_cost_the_bottle()
    {
        // The first pair can be read and the second cannot, because x is no number. ReceiveBottle
        // must throw and still leave the bottle Enable, with gold at 200 and not raised by the 100
        // of the readable pair.
        using var game = new WholeGame(_level.WithFunction(FunctionIdDef.AdBottleReward, "2_100|1_x"));
        var bottle = game.Module<AdBottleModule>();
        Assert.Throws<FormatException>(() => bottle.ReceiveBottle(default));
        game.Step();
        Assert.Equal((AdBottleState.Enable, 200), (bottle.GetBottleState(), game.Player.Gold));
    }

    [Fact]
    public void The_trunk_waits_under_the_fog_and_a_video_opens_it_even_in_its_last_moment()
    {
        using var game = new WholeGame(_level with { AsksPlayer = true });
        // The trunk is created while area 107 is then set back to Unactivated, and the game stays
        // away for three hours. That is longer than the hour a trunk stays, so finding exactly one
        // after the area opens proves that its time did not run under the fog.
        game.Goods.CreateGoodsByArea(game.Module<AreaModule>().GetArea(107)!, createGoodsView: true);
        game.Module<AreaModule>().GetArea(107)!.State = AreaState.Unactivated;
        game.Restart(away: TimeSpan.FromHours(3));
        game.Given.OpenAreas(107);
        game.Given.WindowsClosed();
        var trunk = Assert.Single(game.ItemsOf(GoodsIds.TravellingTrunk));

        game.PanTo(trunk.Location);
        game.Tap(trunk);
        // The dialog must be ready before the clock jumps, or there would be no button left to tap
        // in the trunk's last seconds.
        game.Until(() => game.CanTap("ButtonAdvance"));
        // A trunk leaves after 3600 seconds, so at most 8 remain here. The video panel itself
        // takes between 4 and 6 seconds, which brings the end of the video close to the end of the
        // trunk's time.
        game.Skip(3592);
        game.Tap("FetchImmediately/ButtonAdvance");
        game.Until(() => game.At(trunk.Location)?.GoodsId == CoinTrunk);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_trunk_of_coins_brings_the_next_one_after_an_hour_and_says_so_before_it_is_emptied(bool isPlayerThere)
    {
        using var game = new WholeGame(_level);
        game.Given.EmptyBoard();
        game.Tap(game.Given.Item(GoodsIds.TravellingTrunk, Given.Row[1]));
        // Without AsksPlayer no test panel has to be handled: the choice set here answers the
        // video, so it must be set before the button is tapped.
        game.Choice.Video = VideoChoice.Watch;
        game.Tap("FetchImmediately/ButtonAdvance");
        game.Until(() => game.At(Given.Row[1])?.GoodsId == CoinTrunk);
        game.Seconds(2);
        game.Tap(Given.Row[1]);
        game.Until(() => game.Reads("it brings a new Travelling Trunk"));
        game.Seconds(.5);
        game.SavePicture("coin-trunk");
        // Gold is read after the exchange and before anything is collected, so the later
        // difference of 100 comes from emptying the coin trunk.
        int gold = game.Player.Gold;
        game.Tap(game.PointOf(Given.Row[5])); // leaves it

        // Both ways let an hour pass. A player who is there has to tap the trunk to get its goods,
        // while after a restart they appear without a tap.
        if (isPlayerThere)
        {
            game.Skip(3600);
            game.Tap(Given.Row[1]);
        }
        else
            game.Restart(away: TimeSpan.FromHours(1));
        game.Until(() => game.ItemsOf(GoodsIds.TravellingTrunk).Count == 1);
        Assert.Single(game.ItemsOf(SailorsChest));
        game.Seconds(1);
        // The goods came first and left the coin trunk in its place. This further tap takes the
        // 100 coins and removes it.
        game.Tap(Given.Row[1]);
        game.Until(() => game.Player.Gold == gold + 100);
        Assert.Null(game.At(Given.Row[1]));
    }

    [Fact]
    public void A_trunk_that_refills_while_its_question_is_open_gives_its_goods_before_its_coins()
    {
        using var game = new WholeGame(_level);
        game.Given.EmptyBoard();
        // The start time is set to now, so a full hour lies ahead and the question opens before
        // the refill. Skip(3600) then lets the refill happen behind the open question.
        var trunk = game.Given.Item(
            CoinTrunk,
            Given.Row[1],
            trunk => trunk.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now)
        );
        game.Given.FullBoard(Given.Row[5]);
        int gold = game.Player.Gold;
        game.Tap(trunk);
        game.Until(() => game.CanTap("GoodsCollectConfirmPopup/ButtonSend"));
        game.Skip(3600);
        game.Tap("GoodsCollectConfirmPopup/ButtonSend");
        game.Until(() => game.Reads("room"));
        // The very same trunk must still stand there and no gold may be paid. If the coins were
        // given first, the trunk would go and take the goods without room with it.
        Assert.Equal((trunk, gold), (game.At(Given.Row[1]), game.Player.Gold));

        // Clearing the timber frames makes room, and a single tap now gives the goods and then the
        // coins.
        game.Goods.RemoveGoods([TimberFrame]);
        game.Tap(trunk);
        game.Until(() => game.Player.Gold == gold + 100);
        // The ids are sorted, so the order in which the two goods were placed does not matter. The
        // coin trunk is missing from the list because it has been emptied.
        Assert.Equal(
            [SailorsChest, GoodsIds.TravellingTrunk],
            game.Items.Where(item => item.Interactive()).Select(item => item.GoodsId).Order()
        );
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_trunk_leaves_when_its_time_is_up(bool isWatched)
    {
        using var game = new WholeGame(_level);
        game.Given.Item(GoodsIds.TravellingTrunk, Given.Row[0]);
        if (isWatched)
            game.Skip(3600);
        else
            game.Restart(away: TimeSpan.FromHours(1));
        // The trunk has to go by itself soon after the hour, whether the clock passed it in play
        // or while the game was closed.
        game.Until(() => game.ItemsOf(GoodsIds.TravellingTrunk).Count == 0, 2);

        // This coin trunk is checked directly through the module: it is not ready when new and is
        // ready after 3600 seconds.
        var chest = game.Given.LooseItem(CoinTrunk);
        Assert.False(game.Module<AdGoodsModule>().CheckAdGoods(chest));
        game.Skip(3600);
        Assert.True(game.Module<AdGoodsModule>().CheckAdGoods(chest));
    }

    [Fact]
    public void A_spirit_gives_one_of_its_goods_also_when_videos_count_at_once()
    {
        using var game = new WholeGame(_level);
        game.Player.AddNoAdsTime(3600);
        List<SpiritGoodsContext> offers = [new(GoodsIds.EmberStick, 2), new(GoodsIds.OatSeeds, 3), new(SailorsChest, 1)];
        var chosen = new List<SpiritGoodsContext>();
        // Each call appends to the list, so a second choice would show up as a second entry. The
        // other callback fails the test if the spirit leaves without a choice.
        game.Given.View<SpiritAdvertising>(new SpiritContext(1, offers, isAdvertisingSpirit: true, sceneId: 1))
            .SetSelectCallBack(goods => Task.FromResult(chosen = [.. chosen, goods]), () => game.Fail("The spirit flew on."));
        game.Seconds(1);

        // The points are taken before the first tap, so the second tap still hits the same spot if
        // the buttons have gone by then.
        var points = game.FindAll("SpiritAdvertising/ButtonView").ConvertAll(game.PointOf);
        // The second button is tapped first, so offers[1], three oat seeds, must be the one
        // chosen. The tap on the first button right after it must add nothing, and the count of
        // spirit videos stays at 1.
        game.Tap(points[1]);
        game.Tap(points[0]);
        game.Seconds(1);
        Assert.Equal([offers[1]], chosen);
        Assert.Equal(1, game.Player.GetPlayAdSpiritCount(1));
    }
}
