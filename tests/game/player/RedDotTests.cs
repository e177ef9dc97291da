/*
 * Drives a whole game through taps and module calls and checks when its badges light up and go
 * dark. Dot reads a badge's number from BadgeModule, while Shows looks at the badge node in the
 * interface, so both the count and its display are covered. Both let game time pass before they
 * look, which moves the clock of the test as well. The usual path is to make something claimable,
 * see the badge, claim it and see the badge go. Several tests restart in between, so that the
 * badge has to come from the saved state.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Tests.Game.Activities;
using Tests.Game.Mystery;
using Tests.Game.Orders;

namespace Tests.Game.Player;

/// <summary>Each badge is lit while something can be claimed. The mail and title badges are tested with their features.</summary>
public sealed class RedDotTests
{
    /// <summary>
    /// Lets .3 seconds of game time pass first, so that a change made just before the call can
    /// reach the badge's value.
    /// </summary>
    private static int Dot(WholeGame game, string badgeId)
    {
        game.Seconds(.3);
        return game.Module<BadgeModule>().GetValue(badgeId);
    }

    /// <summary>
    /// Waits two seconds before the check, so a row of these calls also advances the timers of the
    /// game.
    /// </summary>
    private static void Shows(WholeGame game, string dot, bool isLit)
    {
        game.Seconds(2);
        Assert.Equal(isLit, game.IsShown(dot));
    }

    /// <summary>
    /// Needs a shop gift waiting on the current island, because it first asserts that the badge is
    /// lit. It follows the badge from the home button to the tab, and after the claim checks both
    /// again, the home button only once the panel is closed.
    /// </summary>
    private static void TakeShopGift(WholeGame game)
    {
        game.CloseWindows();
        Shows(game, "ButtonShop/Badge", true);
        game.Tap("ButtonShop");
        Shows(game, "Tab4/Badge", true);
        game.Tap("Tab4");
        game.Tap("ShopPanel/ReceiveButton");
        Shows(game, "Tab4/Badge", false);
        game.Tap("ShopPanel/ButtonClose");
        Shows(game, "ButtonShop/Badge", false);
    }

    [Fact]
    public void Orders_and_almanacs()
    {
        using var game = new WholeGame(Kitchen.AtLevel(8));
        game.WithTartOrdered();
        // The ready order lights only its own button; the hero badge stays at 0 until there is an
        // almanac to spend.
        Assert.Equal((1, 0), (Dot(game, BadgeIdDef.HomeOrderButton), Dot(game, BadgeIdDef.HeroWindow)));
        game.Module<ExpBookModule>().AddExpBook(GoodsIds.Almanac, 1);
        // Both badges are read after a restart, so they must follow from the loaded state and not
        // from the event of adding the book.
        game.Restart();
        Assert.Equal((1, 1), (Dot(game, BadgeIdDef.HomeOrderButton), Dot(game, BadgeIdDef.HeroWindow)));
        Assert.True(game.IsShown("ButtonFood/Badge") && game.IsShown("ButtonHero/Badge"));
        game.SavePicture("settings/dots");

        game.Tap("ButtonFood");
        Shows(game, "TheOrderPanel/ImageBG/Badge", true);
        game.Tap("ButtonMake");
        Shows(game, "TheOrderPanel/ImageBG/Badge", false);
        // Spends the only almanac, which is what should turn off the hero badge.
        game.Module<ExpBookModule>().AddHeroExp(GoodsIds.Tansy, GoodsIds.Almanac, isLongPress: false);
        game.Given.WindowsClosed();
        Shows(game, "ButtonFood/Badge", false);
        Shows(game, "ButtonHero/Badge", false);
    }

    [Fact]
    public void The_album()
    {
        using var game = new WholeGame(Kitchen.AtLevel(8));
        // Other items may already be waiting in the album, so the test compares with this number
        // and not with 0.
        int waiting = Dot(game, BadgeIdDef.HomePhotoAlbumButton);
        game.Given.Item(GoodsIds.GardenShed);
        Assert.True(Dot(game, BadgeIdDef.HomePhotoAlbumButton) > waiting);
        Shows(game, "ButtonCollection/Badge", true);
        game.Tap("ButtonCollection");
        Shows(game, "TabButtonItem/Badge", true);
        var album = game.Module<PhotoAlbumModule>();
        // Marks the whole album of the main island as received and not just the shed, since one
        // waiting entry would keep the badge lit.
        foreach (int goodsId in album.GetGoodsStateBySceneId(SceneDef.MainSceneId).Keys)
            album.SetState(goodsId, (int)PhotoAlbumModule.State.Received);
        Shows(game, "TabButtonItem/Badge", false);
        game.Given.WindowsClosed();
        Shows(game, "ButtonCollection/Badge", false);
    }

    [Fact]
    public void Free_gifts_and_videos()
    {
        // The clock starts at 06:00 UTC, so the hour skipped below stays within the same UTC day.
        using var game = new WholeGame(Kitchen.AtLevel(2) with { Start = new(2026, 5, 6, 6, 0, 0, TimeSpan.Zero) });
        Assert.Equal(0, Dot(game, BadgeIdDef.HomeAdPowerIcon));
        // Raises the level from 2 to 8 in the save itself; the badge that was 0 below that level
        // is 1 once the game has loaded it.
        game.Restart(saved: state => state.Scene.Level = 8);
        Assert.Equal((1, 1), (Dot(game, BadgeIdDef.HomeAdPowerIcon), Dot(game, BadgeIdDef.HomeActionButton)));

        Assert.True(game.IsShown("ResourcesPower/Add/Badge") && game.IsShown("BadgeAdPower"));
        // The gift, the scratch card and the video are all used up before the badges are read, as
        // the test expects both at 0 only after the three.
        game.Tap("ResourcesPower/PanelAdd");
        game.Tap("GiftContent/ReceiveButton");
        game.Tap("ScratcherContent/ReceiveButton");
        game.Tap("ScratcherWindow/Normal");
        game.Tap("ScratcherWindow/ButtonClose");
        game.Tap("AdvertiseContent/BuyButton");
        game.Seconds(2);
        Assert.Equal((0, 0), (Dot(game, BadgeIdDef.HomeAdPowerIcon), Dot(game, BadgeIdDef.HomeActionButton)));
        game.Given.WindowsClosed();
        // After an hour something can be claimed here again, so the badge returns without a
        // restart.
        game.Skip(TimeSpan.FromHours(1));
        Assert.Equal(1, Dot(game, BadgeIdDef.HomeAdPowerIcon));

        Assert.True(Dot(game, BadgeIdDef.HomeShopButton) > 0);
        var shop = game.Module<ShopModule>();
        // ToList takes the waiting offers out before the first purchase, so a purchase that
        // changes the dictionary cannot disturb the loop.
        foreach (var (id, _) in shop.MainShopItemDic[SceneDef.MainSceneId].Where(offer => offer.Value.IsGiftWaiting).ToList())
            shop.Purchase(id, default, 0, isExchange: false);
        Assert.Equal(0, Dot(game, BadgeIdDef.HomeShopButton));
    }

    [Fact]
    public void What_waits_on_the_other_island()
    {
        using var game = new WholeGame(Murmur.Reachable);
        string there = BadgeUtils.CombineBadgeId(BadgeIdDef.GotoListItem, SceneDef.MysterySceneId);
        int before = Dot(game, there);
        // Dropped before the trip to the isle, so the bulb counts as one more thing waiting there:
        // the badge rises by exactly one, and arriving sets it to 0.
        game.Goods.DropGoods(Given.Row[0], new([GoodsIds.MoonBulb]), null);
        Assert.Equal(before + 1, Dot(game, there));
        Assert.True(game.IsShown("ButtonGoTo/Badge"));
        game.Given.OnMurmurIsle();
        Assert.Equal(0, Dot(game, there));
        var tabs = game.Module<BadgeModule>().Tree.RequireNode(BadgeIdDef.ShopWindowTab).GetChildren();
        // Assert.All also passes on an empty list, so this makes sure that there are tabs to
        // check.
        Assert.NotEmpty(tabs);
        Assert.All(tabs, tab => Assert.StartsWith("ShopWindowTab_2_", tab.GetID()));
    }

    [Fact]
    public void The_boats_show_the_gift_of_Murmur_Isle_also_after_a_restart()
    {
        using var game = new WholeGame(Murmur.Reachable);
        // Takes the gift at home first, so that what the later steps see is owed to the isle
        // alone.
        TakeShopGift(game);
        game.TravelTo(SceneDef.MysterySceneId);
        Shows(game, "ButtonGoTo/Badge", false);
        game.TravelTo(SceneDef.MainSceneId);
        Shows(game, "ButtonGoTo/Badge", false); // the shop there opens at its level 2
        game.TravelTo(SceneDef.MysterySceneId);
        game.LevelUp();
        game.CloseWindows();
        Shows(game, "ButtonShop/Badge", true);

        // The badge on the boats must now be known from the save, before the isle has been visited
        // in this run.
        game.Restart();
        Shows(game, "ButtonGoTo/Badge", true);
        game.TravelTo(SceneDef.MysterySceneId);
        TakeShopGift(game);

        game.Restart();
        Shows(game, "ButtonGoTo/Badge", false);
        // Both gifts have been taken by now. Staying away for the whole countdown renews them, so
        // the boats and the shop at home light up together.
        game.Restart(away: TimeSpan.FromSeconds(ShopModule.RefreshCountdown));
        Shows(game, "ButtonGoTo/Badge", true);
        Shows(game, "ButtonShop/Badge", true);
    }

    [Fact]
    public void Letters_that_have_expired_are_no_news()
    {
        using var game = new WholeGame(new() { Level = 5 });
        Shows(game, "ButtonMail/Badge", true);
        // The letter is still unread, so only the 91 days away can have put out its badge.
        game.Restart(away: TimeSpan.FromDays(91));
        Shows(game, "ButtonMail/Badge", false);
    }

    [Fact]
    public void A_festival_prize()
    {
        using var game = new WholeGame(FestivalPlay.With(FestivalPlay.Fund, level: 4));
        game.LevelUp();
        game.Seconds(2);
        var festivals = game.Module<ActivityModule>();
        // Read after the level-up and before any points are added, to prove that the 500 points
        // light the badge and not the festival as such.
        int before = Dot(game, "ActivityWindow_61");
        festivals.AddActivity(festivals.ActDic[61], 500);
        game.Seconds(2);
        game.Restart();
        Assert.Equal((0, 1), (before, Dot(game, "ActivityWindow_61")));
        // The module is fetched anew, because the variable above was filled before the restart.
        game.Module<ActivityModule>().GetAward(61);
        Assert.Equal(0, Dot(game, "ActivityWindow_61"));
    }
}
