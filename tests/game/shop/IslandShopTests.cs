/*
 * Buys, restocks and refuses offers in the island shop of a running WholeGame. Tests set exact
 * amounts of money, tap offers found by name through Cell and Part, and then compare balances,
 * stock and the bubbles in which bought goods arrive. Some call ShopModule directly where the
 * window would get in the way, and others change configuration rows before the start. Restarts and
 * skipped hours show what is saved and what the restock renews.
 */
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Platform;
using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.ShopConf;

namespace Tests.Game.Shop;

public sealed class IslandShopTests
{
    private const int OatSeeds = 1111001,
        SeedPouch = 1152001;
    /// <summary>
    /// Shared by the tests as a starting point; those that need more derive their own options from
    /// it.
    /// </summary>
    private static readonly GameOptions _level = new() { Level = 6 };

    [Fact]
    public void An_offer_sells_out_stays_so_over_a_restart_and_comes_back_by_time()
    {
        using var game = new WholeGame(_level);
        game.Given.OpenAreas(102);
        // Four purchases at 30 coins cost 120, which leaves the 10 checked after the restart.
        game.Given.Has(ResourceType.Gold, 130);
        game.Tap("ButtonShop");
        for (int i = 0; i < 4; i++)
            game.Tap(Part(game, "Oat Seeds", "PurchaseButton"));
        Assert.Contains("Sold out", game.TextsOf(Cell(game, "Oat Seeds")));
        Assert.True(game.Reads("Opens with Kettle Green"));
        game.Tap("ShopPanel/ButtonClose");

        game.Restart();
        Assert.Equal(10, game.Player.Gold);
        // Each purchase gives three seeds, so four of them make twelve.
        Assert.Equal(Enumerable.Repeat(OatSeeds, 12), BubbleGoods(game));
        game.Tap("ButtonShop");
        Assert.Contains("Sold out", game.TextsOf(Cell(game, "Oat Seeds")));

        long end = game.Module<ShopModule>().EndRefreshTime;
        game.Skip(TimeSpan.FromHours(9));
        game.Until(() => game.TextsOf(Cell(game, "Oat Seeds")).Contains("4 left"));
        // The new end lies a whole number of periods after the old one: the restock keeps its
        // rhythm instead of starting afresh when it is noticed.
        Assert.Equal(0, (game.Module<ShopModule>().EndRefreshTime - end) % ShopModule.RefreshCountdown);
    }

    [Fact]
    public void Diamonds_restock_at_once_and_a_video_shortens_the_wait()
    {
        using var game = new WholeGame(_level);
        var shop = game.Module<ShopModule>();
        game.Given.Has(ResourceType.Diamond, 10);
        game.Tap("ButtonShop");
        game.Tap("Tab4");
        game.Tap(Part(game, "Seed Pouch", "ReceiveButton"));
        Assert.Equal(0, shop.GetFreeGiftNum(1, ShopType.SpecialCommodity));

        game.Tap("RefreshTip/RefreshButton");
        // The restock costs 8 of the 10 diamonds. A second charge from the double tap would show
        // in the balance, and the free gift is available again.
        game.DoubleTap("ShopRefreshPanel/RefreshButton");
        Assert.Equal((2, 1), (game.Player.Diamond, shop.GetFreeGiftNum(1, ShopType.SpecialCommodity)));
        game.Until(() => game.CanTap("ReceiveButton"));

        long end = shop.EndRefreshTime;
        game.Choice.Video = VideoChoice.Skip;
        game.Tap("AdButton");
        game.Until(() => game.Reads("The video did not finish"));
        // A video that was broken off must not shorten the wait; a watched one takes 1800 seconds
        // off.
        Assert.Equal(end, shop.EndRefreshTime);
        game.Choice.Video = VideoChoice.Watch;
        game.Tap("AdButton");
        game.Until(() => !game.IsShown("AdButton"));
        Assert.Equal(end - 1800, shop.EndRefreshTime);

        game.Tap("RefreshTip/RefreshButton"); // too few diamonds now
        game.Tap("RechargeShopPanel/ButtonClose");
        game.Tap("ShopPanel/ButtonClose");
        game.Seconds(1.5);
        game.Tap("Bubble/Bubble");
        game.Until(() => game.ItemsOf(SeedPouch).Count == 1);
    }

    [Fact]
    public void Keepsakes_are_sold_until_the_last_islander_is_home()
    {
        using var game = new WholeGame(_level);
        game.Given.EmptyBoard();
        foreach (int islander in (int[])[GoodsIds.Tansy, GoodsIds.Pottle, GoodsIds.Ketta, GoodsIds.Wilm, GoodsIds.Marn])
            game.Given.Item(islander);
        Assert.True(IsSold());
        game.Given.Item(GoodsIds.Fenn);
        Assert.False(IsSold());

        // Restarts first, so that the offers are worked out afresh for the islanders now on the
        // board.
        bool IsSold()
        {
            game.Restart();
            return game.Module<ShopModule>().GetPage(1, ShopType.Item).Any(offer => offer.RewardItem == GoodsIds.KeepsakeBox);
        }
    }

    [Fact]
    public void Once_no_fog_is_left_wands_pay_coins_and_the_shop_has_none()
    {
        const int DawnWand = 1184005;
        using var game = new WholeGame(_level);
        game.Given.OpenAreas(102);
        Assert.Contains(GoodsIds.EmberStick, Offers());
        game.Given.AllAreasOpen();
        var (gold, light) = (game.Player.Gold, game.Island.CurrentKey);
        game.Tap(game.Given.Item(DawnWand, Given.Row[0]));
        game.Tap(game.Given.Item(GoodsIds.EmberStick, Given.Row[1]));
        Assert.Equal("5", game.TextOf("GoodsCollectConfirmPopup/CollectNum"));
        game.Tap("GoodsCollectConfirmPopup/ButtonSend");
        game.Seconds(2);
        // The wands together pay 161 * 5 = 805 coins, and the light stays as it was because there
        // is no fog left to use it on.
        Assert.Equal((gold + 161 * 5, light), (game.Player.Gold, game.Island.CurrentKey));
        game.Tap("ButtonShop");
        game.Until(() => game.IsShown("ShopPanel/Tab4"));
        Assert.DoesNotContain(GoodsIds.EmberStick, Offers());

        IEnumerable<int> Offers() => game.Module<ShopModule>().GetPage(1, ShopType.SpecialCommodity).Select(offer => offer.RewardItem);
    }

    /// <summary>
    /// The seeds cost 30 and 18 coins are missing. One diamond becomes 50 coins, so 12 + 50 - 30 =
    /// 32 coins and 4 diamonds remain. Without diamonds nothing changes and the recharge panel
    /// opens instead. The double tap must not buy twice.
    /// </summary>
    [Theory]
    [InlineData(12, 5, 32, 4)] // one diamond buys 50 coins; what the price leaves over stays
    [InlineData(12, 0, 12, 0)]
    public void Missing_coins_are_bought_with_diamonds_once(int gold, int diamonds, int goldAfter, int diamondsAfter)
    {
        using var game = new WholeGame(_level);
        game.Given.OpenAreas(102);
        game.Given.Has(ResourceType.Gold, gold);
        game.Given.Has(ResourceType.Diamond, diamonds);
        game.Tap("ButtonShop");
        game.Tap(Part(game, "Oat Seeds", "PurchaseButton"));
        game.DoubleTap("ShopConfirmWindow/PurchaseButton");
        game.Seconds(1);

        Assert.Equal((goldAfter, diamondsAfter), (game.Player.Gold, game.Player.Diamond));
        Assert.Equal(diamonds == 0, game.IsOpen<RechargeShopPanel>());
        Assert.Equal(diamonds == 0 ? 0 : 3, BubbleGoods(game).Count);
    }

    [Fact]
    public void The_plus_of_the_coins_leads_to_coins_for_diamonds()
    {
        using var game = new WholeGame(_level);
        var (gold, diamonds) = (game.Player.Gold, game.Player.Diamond);
        game.Tap("ResourcesGold/PanelAdd");
        game.Tap(Part(game, "Handful of Coins", "PurchaseButton"));
        game.Tap("ShopConfirmWindow/PurchaseButton");
        game.Seconds(2);
        // Five diamonds give 250 coins, the same rate of 50 for each.
        Assert.Equal((gold + 250, diamonds - 5), (game.Player.Gold, game.Player.Diamond));
        Assert.Equal($"{gold + 250}", game.TextOf("ShopPanel/Gold/Number"));
    }

    [Fact]
    public void A_refused_purchase_uses_nothing_up()
    {
        using var game = new WholeGame(_level);
        game.Given.OpenAreas(102);
        game.Given.Has(ResourceType.Gold, 0);
        game.Given.Has(ResourceType.Diamond, 0);
        var shop = game.Module<ShopModule>();
        // The shop window is not opened in this test, so the unlocking is called by hand.
        shop.CheckUnlock();
        // Neither paying with coins nor exchanging diamonds may go through with an empty purse.
        foreach (bool isExchange in new[] { false, true })
            Assert.False(shop.Purchase(10201, default, default, isExchange));
        Assert.False(shop.RefreshShop(isPay: true));
        // A refused attempt must not count against the stock either.
        Assert.Equal(0, shop.MainShopItemDic[1][10201].BuyTimes);
        Assert.Empty(BubbleGoods(game));
    }

    [Fact]
    public void A_surprise_is_something_discovered_and_stays_until_the_restock_and_a_chest_shows_what_it_may_hold()
    {
        using var game = new WholeGame(_level);
        game.Given.OpenAreas(102, 103, 104);
        game.Given.Item(1101003);
        game.Given.WindowsClosed();
        game.Tap("ButtonShop");
        game.Tap("Tab5");
        game.Tap(Part(game, "Sailor's Chest", "TipButton"));
        game.Tap("TreasureBoxSpecialTipPanel/Content/Tip");
        Assert.Contains("Buildings", game.TextsOf("TreasureBoxSpecialTipPanel"));
        game.Tap("TreasureBoxSpecialTipPanel/ButtonClose");
        game.Tap(Part(game, "Opens with Rope Yard", "TipButton"));
        Assert.Equal("Opens with Rope Yard", game.TextOf("ShopTipPanel/Content"));

        // The surprise is recognised as the one offer with a Refresh above zero; Single fails if
        // there were none or several.
        int Surprise() => game.Module<ShopModule>().GetPage(1, ShopType.SpecialCommodity).Single(offer => offer.Refresh > 0).RewardItem;
        int drawn = Surprise();
        Assert.Equal(3, drawn % 1000);
        Assert.True(game.Module<PhotoAlbumModule>().IsMet(drawn));
        game.Restart();
        // A restart alone must not draw again; only the restock does.
        Assert.Equal(drawn, Surprise());

        game.Tap("ButtonShop");
        game.Tap("Tab4");
        game.Tap(Part(game, GoodsUtils.GetGoodsName(drawn), "PurchaseButton"));
        game.Until(() => game.IsShown("ShopConfirmWindow/PurchaseButton"));
        game.Skip(TimeSpan.FromHours(4));
        game.Until(() => !game.IsShown("ShopConfirmWindow/PurchaseButton")); // it asked about the last surprise
    }

    [Fact]
    public void A_restock_brings_another_surprise_wherever_the_player_is_at_the_time()
    {
        using var game = new WholeGame(_level);
        game.Given.OpenAreas(102, 103, 104);
        game.Given.Item(1101003);
        var surprise = game.Module<ShopModule>().MainShopItemDic[1].Values.Single(offer => offer.Refresh > 0);
        game.Module<ShopModule>().CheckUnlock();
        // This id ends in 001, so the check for an ending of 3 can pass only if a new item was
        // drawn.
        surprise.RewardItem = SeedPouch; // never drawn
        // The player is elsewhere when the restock falls due, so the draw must not depend on being
        // at home.
        game.Given.OnMurmurIsle();
        game.Skip(TimeSpan.FromHours(9));
        game.Given.OnIsland(SceneDef.MainSceneId);
        Assert.Equal(3, surprise.RewardItem % 1000);
    }

    [Fact]
    public void An_offer_of_a_lesson_is_free_until_the_lesson_is_done()
    {
        const int Lesson = 8;
        // Ties the oat seeds to the lesson and to area 101, so that no further area has to be
        // opened here.
        var options = _level.WithRows<ShopConf_Shop_Record>(row => row.Id == 10201, row => (row.Guide, row.LimitArea) = (Lesson, 101));
        // The lesson is taken out of the finished ones, or the offer would show its price from the
        // start.
        using var game = new WholeGame(options with { Saved = state => state.GuideIds.Remove(Lesson) });
        game.Tap("ButtonShop");
        Assert.Contains("Free", game.TextsOf(Cell(game, "Oat Seeds")));
        game.Await(game.Module<GuideModule>().CompleteGuideGroup(Lesson));
        GameEvents.Dispatch(EventIdDef.CompleteGuideGroup, Lesson); // as at the end of a lesson that has really run
        game.Until(() => game.TextsOf(Cell(game, "Oat Seeds")).Contains("30"));
    }

    [Fact]
    public void During_a_shop_festival_only_a_purchase_that_succeeds_brings_energy()
    {
        var options = _level.WithRows<ActivityConf_Activity_Record>(row => row.Id == 61, row => row.Type = (int)ActivityType.Shop);
        using var game = new WholeGame(options with { Festivals = true });
        game.Module<ActivityModule>().CreatNewActivityNovice(6, game.Module<ActivityModule>().ActDic[61]);
        game.Given.OpenAreas(102);
        game.Given.Has(ResourceType.Gold, 30);
        game.Given.Has(ResourceType.Power, 200);
        game.Given.WindowsClosed();
        game.Tap("ButtonShop");
        Assert.True(Part(game, "Oat Seeds", "PowerIcon").Active);
        game.Tap(Part(game, "Oat Seeds", "PurchaseButton"));
        // Reports a purchase that did not succeed. Energy therefore rises by one only, from 200 to
        // 201, for the real purchase that used up the 30 coins.
        GameEvents.Dispatch(EventIdDef.ShopItemPurchase, new ShopItemContext(game.Module<ShopModule>().MainShopItemDic[1][10201], default));
        Assert.Equal((0, 201), (game.Player.Gold, game.Island.CurrentPower));
    }

    [Fact]
    public void Murmur_Isle_takes_tickets()
    {
        using var game = new WholeGame(_level);
        game.Given.OnMurmurIsle();
        var shop = game.Given.View<ShopPanel>();
        foreach (
            var (type, tickets, page, offer) in new[]
            {
                (ResourceType.TicketLow, 5, ShopType.Material, "Moon Shoot"),
                (ResourceType.TicketMiddle, 5, ShopType.BuildingMaterial, "Star Dial"),
                (ResourceType.TicketHigh, 1, ShopType.Item, "Mist Chest"),
            }
        )
        {
            game.Given.Has(type, tickets);
            // Pages are counted from 0 here, but the ShopType values from 1.
            shop.ChangePage((int)page - 1);
            game.Tap(Part(game, offer, "PurchaseButton"));
            // The second tap must fail for lack of tickets. The prices are 4, 3 and 1, so 5, 5 and
            // 1 tickets leave 1, 2 and 0, with one item bought of each offer.
            game.Tap(Part(game, offer, "PurchaseButton"));
        }
        Assert.True(game.Reads("Not enough tickets"));
        Assert.Equal((1, 2, 0), (game.Island.CurrentTicketLow, game.Island.CurrentTicketMiddle, game.Island.CurrentTicketHigh));
        Assert.Equal(3, BubbleGoods(game).Count);
    }

    /// <summary>
    /// Goes from each picture up to its parent, the cell, and picks the one whose texts include the
    /// name. It waits up to three seconds, as offers may appear late, and looks again at the end to
    /// return the current object.
    /// </summary>
    private static SceneObject Cell(WholeGame game, string name)
    {
        SceneObject? Find() =>
            game.FindAll("ShopPanel/Picture")
                .ConvertAll(picture => picture.Transform.Parent!.Object)
                .Find(cell => game.TextsOf(cell).Contains(name));
        game.Until(() => Find() != null, 3, $"the offer {name}");
        return Find()!;
    }

    private static SceneObject Part(WholeGame game, string name, string part) => Cell(game, name).Find(part)!;

    /// <summary>
    /// Lists one id per item across all waiting bubbles, so Count gives the number of items and not
    /// of bubbles.
    /// </summary>
    private static List<int> BubbleGoods(WholeGame game) =>
        [.. game.Module<BubbleModule>().GetAllBubbleData().SelectMany(bubble => bubble.GoodsDrop.GetGoodsDropIds())];
}
