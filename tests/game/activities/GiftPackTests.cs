using System.Numerics;
using Clientproto;
using Game.Common;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Hotfix.Game.UI.Shop;
using Platform;
using XlsxConvert.Auto.PayConf;

namespace Tests.Game.Activities;

public sealed class GiftPackTests
{
    private const int Starter = 301,
        Builder = 302,
        Gardener = 303;
    private const string Buy = "PurchaseBtn";

    private static GameOptions Options =>
        new()
        {
            Gifts = true,
            Level = 6,
            Saved = Given.TasksDone,
        };

    [Fact]
    public void A_pack_appears_at_its_level_counts_down_and_is_bought_once()
    {
        using var game = Offered();
        game.Shot("pack");
        game.Choice.Purchase = PurchaseChoice.Cancel;
        game.Tap(Buy);
        game.Tap("MessageDialog/ButtonGreen");
        game.Tap("Gift/ButtonClose");
        game.UntilNoWindow();

        game.Restart(TimeSpan.FromHours(1));
        Assert.Empty(game.Windows);
        Assert.StartsWith("46:59", game.TextOf("GiftButton301"));
        game.Shot("pack-button");
        int diamonds = game.Player.Diamond;
        game.Given.Has(ResourceType.Power, 200);
        game.Choice.Purchase = default;
        game.Tap("GiftButton301");
        game.DoubleTap(Buy);
        game.Seconds(.3);
        game.SavePicture("festivals/pack-bought");
        game.UntilNoWindow();
        Assert.False(game.IsShown("GiftButton301"));

        game.KillAndRestart();
        Assert.Equal((diamonds + 40, 200 + 60), (game.Player.Diamond, game.Island.CurrentPower));
        Assert.Equal((4, false), (game.BubbleGoods().Count, game.IsShown("GiftButton301")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bought_pack_is_off_sale_though_its_upload_is_slow_or_fails(bool fails)
    {
        using var game = Offered();
        game.ExpectError("pload");
        game.Mishaps = command =>
            command != ID.SetData ? null
            : fails ? new() { Code = WholeGame.Refused }
            : new() { Delay = TimeSpan.FromSeconds(5) };
        game.Tap(Buy);
        game.Until(() => !game.IsOpen<TimeLimitGiftWindow>());
        game.Mishaps = null;
        game.Seconds(6);
        Assert.Equal((-1, false), (game.State.TimeGifts[Starter], game.IsShown("GiftButton301")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pack_runs_out_under_its_window_or_while_the_game_is_closed(bool isClosed)
    {
        using var game = Offered();
        if (isClosed)
            game.Restart(TimeSpan.FromDays(2));
        else
            game.Skip(TimeSpan.FromDays(2));
        game.UntilNoWindow();
        Assert.Equal((GiftState.Over, false), (game.Module<TimeLimitGiftModule>().GetGiftState(Starter), game.IsShown("GiftButton301")));
    }

    [Fact]
    public void A_pack_that_runs_out_while_the_store_asks_still_arrives()
    {
        using var game = Offered(Options with { AsksPlayer = true });
        game.Tap(Buy);
        game.Until(game.IsOpen<TestStorePanel>);
        game.Skip(TimeSpan.FromDays(2));
        game.Tap("TestStorePanel/ButtonBuy");
        game.UntilNoWindow();
        OpenBubble(game);
    }

    [Fact]
    public void No_pack_is_sold_on_an_island_that_closes()
    {
        const int KitePack = 305;
        var options = FestivalPlay.With(FestivalPlay.WindFestival, level: 8) with { Gifts = true };
        using var game = new WholeGame(options);
        game.Given.OnIsland(4, FestivalPlay.WindFestival);
        long end = game.Festival(FestivalPlay.WindFestival).CloseTime;
        var pack = game.Module<TimeLimitGiftModule>().TimeLimitGiftDic[KitePack];
        pack.StartTime = end;
        game.Given.View<TimeLimitGiftWindow>(pack);
        game.Skip(end - ServerClock.Now);
        game.Until(() => !game.IsOpen<TimeLimitGiftWindow>());
    }

    [Theory]
    [InlineData(EmShopType.Gift, Starter, 40)]
    [InlineData(EmShopType.Daily, 401, 15)]
    public void A_pack_that_was_paid_just_before_a_crash_ships_at_the_next_start_and_is_off_sale(EmShopType shop, int giftId, int diamonds)
    {
        var options = Options with { Saved = state => state.TimeGifts[Starter] = Options.Start.ToUnixTimeSeconds() };
        using var game = new WholeGame(options.WithConfig(new { release = 0 }));
        int before = game.Player.Diamond;
        game.Given.WindowsClosed();
        game.Module<PayModule>().SetTestCase(PayModule.TestCase.PaidSucceedButNoRespondFromSDK);
        game.Tap(shop == EmShopType.Gift ? "GiftButton301" : "DailyGiftContent/ImageBG");
        game.Tap("GiftPage1/" + Buy);
        game.Until(() => game.IsShown("MessageDialog"));
        Assert.True(IsOnSale());

        for (int start = 0; start < 2; start++)
        {
            game.KillAndRestart();
            game.Seconds(3);
            Assert.Equal((before + diamonds, false), (game.Player.Diamond, IsOnSale()));
            Assert.Empty(game.Windows);
            OpenBubble(game);
        }

        bool IsOnSale() =>
            shop == EmShopType.Gift
                ? game.IsShown("GiftButton301")
                : game.Module<DailyGiftModule>().GetDailyGifts().Exists(gift => gift.GiftId == giftId);
    }

    [Fact]
    public void A_pack_that_comes_only_once_asks_and_can_be_left()
    {
        using var game = Offered(Options.WithRows<PayConf_Gift_Record>(row => row.GiftId == Starter, row => row.Types_ = 2));
        game.Seconds(3);
        game.Tap("Gift/ButtonClose");
        game.Shot("pack-once");
        game.Tap("TimeLimitGiftInfoPanel/ButtonCancel");
        game.Seconds(1);
        game.Tap(new Vector2(20, 20));
        game.Tap("TimeLimitGiftInfoPanel/ButtonConfirm");
        game.UntilNoWindow();
        Assert.Equal((0, false), (game.State.TimeGifts[Starter], game.IsShown("GiftButton301")));
    }

    [Fact]
    public void The_window_of_all_packs_begins_at_the_one_that_was_tapped()
    {
        var options = Options with { Level = 8, Language = LanguageType.German };
        using var game = new WholeGame(
            options with
            {
                Saved = state =>
                    new[] { Starter, Builder, Gardener }.ToList().ForEach(id => state.TimeGifts[id] = options.Start.ToUnixTimeSeconds()),
            }
        );
        game.Shot("pack-buttons");
        game.Tap("GiftButton302");
        game.Shot("pack-book");
        Assert.True(game.CanTap("GiftPage2/" + Buy) && game.IsShown("ButtonPrevious"));
        game.Tap("ButtonNext");
        game.Until(() => !game.IsShown("ButtonNext"));
        game.Shot("pack-book-last");
        game.Tap("GiftPage3/" + Buy);
        game.UntilNoWindow();
        Assert.Equal([Starter, Builder], game.Module<TimeLimitGiftModule>().ContentBtn);
        game.Tap("GiftButton301");
        game.Seconds(1);
        game.Tap(new Vector2(600, 740));
        game.UntilNoWindow();
    }

    [Fact]
    public void A_level_that_is_jumped_over_brings_its_pack_and_one_that_ran_out_while_the_game_was_closed_makes_room()
    {
        using var game = new WholeGame(
            Options.WithRows<PayConf_GiftTriggers_Record>(row => row.Id == 1, row => (row.Conditions1, row.GiftId2) = ("7_11", Gardener))
        );
        Assert.Equal([Starter, Builder], Reach(10));
        game.Restart(TimeSpan.FromDays(3));
        Assert.Equal([Gardener], Reach(11));

        List<int> Reach(int level)
        {
            game.Given.Exp(
                Enumerable.Range(game.Island.CurrentLevel, level - game.Island.CurrentLevel).Sum(at => LevelUtils.GetExpMax(1, at))
            );
            game.Until(() => game.Module<TimeLimitGiftModule>().ContentBtn.Count > 0);
            game.Seconds(1);
            game.Given.WindowsClosed();
            return game.Module<TimeLimitGiftModule>().ContentBtn;
        }
    }

    [Fact]
    public void A_row_offers_its_packs_in_turn_and_repeats_the_last_after_its_rest()
    {
        using var game = new WholeGame(
            Options.WithRows<PayConf_GiftTriggers_Record>(
                row => row.Id == 1,
                row => (row.Type1, row.Conditions1, row.GiftId2, row.RepeatTrigger) = (5, "10", Builder, 1)
            )
        );
        game.Given.Has(ResourceType.Diamond, 100);
        Assert.Empty(Spend(9));
        game.Restart();
        var entered = new S2C_EnterScene { Scene = new(), AccUseDiamond = game.State.AccUseDiamond };
        const EventIdDef SecondEntry = (EventIdDef)9999; // only this module listens to it
        GameEvents.Dispatcher.AddEventListener(game.Module<TimeLimitGiftModule>().OnEnterGameAfter, (int)SecondEntry);
        GameEvents.Dispatch(SecondEntry, new EnterGameContext(entered));
        Assert.Equal([Starter], Spend(1));
        Assert.Equal(10, game.State.AccUseDiamond); // a second entry into the game does not count twice
        game.Skip(TimeSpan.FromDays(2));
        Assert.Equal([Builder], Spend(1));
        game.Skip(TimeSpan.FromDays(2));
        Assert.Empty(Spend(1));
        game.Skip(TimeSpan.FromDays(1));
        Assert.Equal([Builder], Spend(1));

        List<int> Spend(int diamonds)
        {
            game.Given.Has(ResourceType.Diamond, game.Player.Diamond - diamonds);
            game.Seconds(1);
            game.Given.WindowsClosed();
            return game.Module<TimeLimitGiftModule>().ContentBtn;
        }
    }

    [Fact]
    public void The_tea_pack_comes_when_much_energy_was_spent_and_too_little_is_left()
    {
        using var game = new WholeGame(Options);
        SpendAll();
        game.Given.OnMurmurIsle(); // the total travels with whichever island is on the screen
        SpendAll();
        game.Restart();
        Assert.Equal(400, game.State.Scene.AccUseAction);
        game.Tap(game.Given.Item(GoodsIds.BirchTree, Given.Row[1]));
        game.UntilWindow<TimeLimitGiftWindow>();
        Assert.True(game.IsShown("GiftButton306"));

        void SpendAll()
        {
            game.Island.AddSceneResources(ResourceType.Power, 200 - game.Island.CurrentPower, 0, null, sendEvent: true);
            game.Given.Has(ResourceType.Power, 0);
        }
    }

    [Fact]
    public void The_first_spirit_video_opens_its_pack()
    {
        using var game = new WholeGame(Options.WithRows<PayConf_Gift_Record>(row => row.GiftId == Gardener, row => row.Trigger = 6));
        var gifts = game.Module<TimeLimitGiftModule>();
        game.Await(gifts.OpenAdSpiritGift());
        Assert.Empty(game.Windows);
        game.Player.AddPlayAdSpiritCount(SceneDef.MainSceneId, 1);
        game.Await(gifts.OpenAdSpiritGift());
        game.Until(() => game.IsShown("TimeLimitGifWindow3") && game.IsShown("GiftButton303"));
    }

    [Theory]
    [InlineData("3_2_1151002|3_3_1184002", true)]
    [InlineData("1_60_0|4_120_0|3_1_1151003", false)]
    public void Only_a_festivals_pack_of_nothing_but_goods_has_badges(string reward, bool hasBadges)
    {
        var options = FestivalPlay.Options.WithRows<PayConf_Gift_Record>(row => row.GiftId == 307, row => row.Reward = reward);
        using var game = FestivalPlay.Meet(FestivalPlay.InCalendar(ActivityType.ActGift), options: options with { Gifts = true });
        game.UntilWindow<TimeLimitGiftWindow>();
        game.Shot($"parcel-badges-{hasBadges}");
        Assert.Equal((hasBadges, hasBadges), (game.IsShown("GiftItemB1/NormalAward"), game.IsShown("GiftItemB2/SpecialAward")));
    }

    [Fact]
    public void A_festivals_pack_shows_itself_once_a_day_asks_before_it_is_bought_and_ends_with_its_festival()
    {
        var options = FestivalPlay.Options.WithRows<PayConf_Gift_Record>(
            row => row.GiftId == 307,
            row => row.AddrLink = "https://example.org/"
        );
        using var game = FestivalPlay.Meet(FestivalPlay.InCalendar(ActivityType.ActGift), options: options with { Gifts = true });
        game.UntilWindow<TimeLimitGiftWindow>();
        game.Restart();
        Assert.Equal(["TimeLimitGiftWindow"], game.Windows);
        game.Restart();
        Assert.Empty(game.Windows);

        game.Tap("GiftButton307");
        game.Tap("QuestionBtn");
        game.Shot("parcel-question");
        game.Tap("GiftQuestionDialog/ButtonClose");
        game.Tap(Buy);
        game.Tap("GiftConfirmDialog/ButtonCancel");
        game.Tap(Buy);
        game.Shot("parcel-confirm");
        game.DoubleTap("GiftConfirmDialog/ButtonBuy");
        game.Tap("GiftBuyDialog/ButtonGoTo");
        game.Shot("parcel-thanks");
        Assert.Equal(["https://example.org/"], game.World.Window.Links);

        game.Restart();
        game.Tap("GiftButton307");
        game.Shot("parcel-bought");
        game.Tap(Buy);
        game.UntilWindow<GiftBuyDialog>();
        game.Restart(TimeSpan.FromHours(47.5));
        Assert.Equal((80, false), (game.Player.Diamond, game.IsShown("GiftButton307")));
    }

    [Fact]
    public void Daily_packs_are_bought_once_a_day_and_their_set_rests_between_two_turns()
    {
        const string Button = "DailyGiftContent/ImageBG";
        using var game = new WholeGame(Options);
        game.Tap(Button);
        game.Shot("daily");
        game.DoubleTap("GiftPage1/" + Buy);
        game.UntilNoWindow();
        game.Restart(TimeSpan.FromHours(11));
        Assert.Equal((35, 1), (game.Player.Diamond, game.BubbleGoods().Count));
        Assert.Equal([402], OnSale());

        game.Skip(TimeSpan.FromHours(1));
        Assert.False(game.IsShown(Button));
        game.Restart(TimeSpan.FromHours(1));
        Assert.StartsWith("11:59", game.TextOf(Button));
        Assert.Equal([402], OnSale());
        game.Skip(TimeSpan.FromHours(11));
        Assert.Equal([401, 402], OnSale());

        var daily = game.Module<DailyGiftModule>();
        Assert.Equal((true, false), (daily.DailyGiftNeedShow(), daily.DailyGiftNeedShow()));
        game.Skip(TimeSpan.FromHours(3));
        Assert.True(daily.DailyGiftNeedShow());

        IEnumerable<int> OnSale() => game.Module<DailyGiftModule>().GetDailyGifts().Select(gift => gift.GiftId);
    }

    /// <summary>Neither may a restart begin the waits anew.</summary>
    [Fact]
    public void After_the_clock_was_set_back_packs_wait_once_for_their_usual_time()
    {
        var year = TimeSpan.FromDays(365);
        using var game = new WholeGame(Options);
        game.Restart(year);
        Assert.True(Daily().DailyGiftNeedShow());
        game.Await(Daily().Purchase(401, default));
        game.Restart(-year);
        Assert.Equal((false, false), (Daily().DailyGiftNeedShow(), IsOnSale()));
        game.Restart(TimeSpan.FromHours(3));
        Assert.Equal((true, false), (Daily().DailyGiftNeedShow(), IsOnSale()));
        game.Restart(TimeSpan.FromHours(21));
        Assert.True(IsOnSale());

        DailyGiftModule Daily() => game.Module<DailyGiftModule>();
        bool IsOnSale() => Daily().GetDailyGifts().Exists(pack => pack.GiftId == 401);
    }

    [Fact]
    public void After_the_clock_was_set_back_an_offered_pack_still_runs_out()
    {
        using var game = Offered();
        game.Restart(-TimeSpan.FromDays(365));
        long left = Assert.Single(Packs()).LeftTime;
        game.Restart(TimeSpan.FromSeconds(left / 2));
        Assert.InRange(Assert.Single(Packs()).LeftTime, 1, left / 2);

        List<TimeLimitGiftObj> Packs() => game.Module<TimeLimitGiftModule>().GetGifts();
    }

    private static void OpenBubble(WholeGame game)
    {
        game.Given.EmptyBoard();
        game.Seconds(1.5); // it may come from a window
        game.Tap("Bubble/Bubble");
        game.Until(() => !game.IsShown("Bubble/Bubble"));
    }

    private static WholeGame Offered(GameOptions? options = null)
    {
        var game = new WholeGame(options ?? Options, "offered-pack");
        game.LevelUp();
        game.UntilWindow<TimeLimitGiftWindow>();
        return game;
    }
}
