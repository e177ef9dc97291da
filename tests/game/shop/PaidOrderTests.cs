using Clientproto;
using Game;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Platform;
using Tests.Game.Activities;
using XlsxConvert.Auto.PayConf;
using static Hotfix.Game.Modules.PayModule;

namespace Tests.Game.Shop;

public sealed class PaidOrderTests
{
    private static readonly GameOptions _debugBuild = new GameOptions { Level = 8 }.WithConfig(new { release = 0 });

    /// <summary>The last step that an order takes before the game is killed.</summary>
    public enum Step
    {
        Ordered,
        PaidUnnoticed,
        Paid,
        ReportedUnanswered,
        Reported,
        Confirmed,
        Shipped,
        Uploaded,
    }

    public static IEnumerable<object[]> Interruptions =>
        from shop in Enum.GetValues<EmShopType>().Except([EmShopType.Min, EmShopType.Max])
        from step in Enum.GetValues<Step>()
        select new object[] { shop, step };

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void An_order_that_was_paid_ships_exactly_once_wherever_the_game_is_killed(EmShopType shop, Step last)
    {
        using var game = new WholeGame(_debugBuild with { Festivals = shop == EmShopType.CommGift });
        var (giftId, deliveries) = Offer(game, shop);
        game.ExpectError("Upload ");
        game.Mishaps = command =>
            (last, command) switch
            {
                (Step.Ordered, ID.PayCreateOrder) or (Step.ReportedUnanswered, ID.PayPayed) => new() { Delay = Timeout.InfiniteTimeSpan },
                (Step.Paid, ID.PayPayed) or (Step.Shipped, ID.SetData) => new() { Code = WholeGame.Refused },
                _ => null,
            };
        game.ExpectError("Player data upload failed");
        game.Module<PayModule>()
            .SetTestCase(
                last switch
                {
                    Step.PaidUnnoticed => TestCase.PaidSucceedButNoRespondFromSDK,
                    Step.Reported => TestCase.ConfirmPendingFailed,
                    Step.Confirmed => TestCase.ShipFailed,
                    _ => TestCase.None,
                }
            );

        var purchase = Buy(game, shop, giftId);
        game.Seconds(.5);
        Assert.Equal(last == Step.Uploaded, purchase is { IsCompleted: true, Result: true });
        Assert.Equal(last >= Step.Shipped ? 1 : 0, deliveries());

        game.Kill();
        game.Mishaps = null;
        for (int start = 0; start < 2; start++)
        {
            game.KillAndRestart();
            Assert.Equal(last == Step.Ordered ? 0 : 1, deliveries());
            Assert.Empty(GameApp.Instance().GetIAPController().GetPendingPurchases());
        }
    }

    [Fact]
    public void A_cancelled_a_declined_and_a_second_purchase_are_explained_and_give_nothing()
    {
        using var game = new WholeGame();
        int diamonds = game.Player.Diamond;
        foreach (var (choice, text) in new[] { (PurchaseChoice.Cancel, "cancelled"), (PurchaseChoice.Fail, "PaymentDeclined") })
        {
            game.Choice.Purchase = choice;
            var refused = Buy(game, EmShopType.Diamond, 101);
            game.Until(() => game.Reads(text));
            game.Tap("MessageDialog/ButtonGreen");
            Assert.False(game.Await(refused));
        }

        game.Choice.Purchase = PurchaseChoice.Confirm;
        game.ExpectError("Cannot create another order");
        var (first, second) = (Buy(game, EmShopType.Diamond, 101), Buy(game, EmShopType.Diamond, 102));
        game.Tap("MessageDialog/ButtonGreen");
        Assert.Equal((true, false, diamonds + 60), (game.Await(first), game.Await(second), game.Player.Diamond));
    }

    [Fact]
    public void A_restore_without_a_connection_asks_again_and_leaves_no_waiting_panel()
    {
        using var game = new WholeGame();
        int diamonds = game.Player.Diamond;
        game.Mishaps = command => command == ID.PayPayed ? new() { Body = [0xff] } : null;
        _ = Buy(game, EmShopType.Diamond, 101);
        game.Until(() => game.IsShown("MessageDialog"));
        game.KillAndRestart();

        game.Until(() => game.IsShown("MessageDialog"));
        Assert.Equal(diamonds, game.Player.Diamond);
        game.Mishaps = null;
        game.Tap("MessageDialog/ButtonGreen");
        game.Until(() => game.Player.Diamond == diamonds + 60);
        game.Seconds(1);
        Assert.False(game.IsShown("WaitingPanel"));
    }

    [Fact]
    public void Paid_orders_that_the_server_refused_arrive_without_a_restart_and_none_waits_for_another()
    {
        using var game = new WholeGame();
        int diamonds = game.Player.Diamond;
        game.ExpectError("Upload paid order failed");
        int refusals = 3;
        game.Mishaps = command => command == ID.PayPayed && refusals-- > 0 ? new() { Code = WholeGame.Refused } : null;
        foreach (int pack in (int[])[101, 102])
        {
            var purchase = Buy(game, EmShopType.Diamond, pack);
            game.Until(() => game.IsShown("MessageDialog"));
            game.Tap("MessageDialog/ButtonGreen");
            Assert.False(game.Await(purchase));
        }

        game.Until(() => game.Player.Diamond == diamonds + 200, 70); // the first order has been refused once more
        game.Until(() => game.Player.Diamond == diamonds + 260, 70);
        game.UntilSaved();
        Assert.True(game.Await(Buy(game, EmShopType.Diamond, 101)));
    }

    [Fact]
    public void What_was_sold_on_another_island_waits_until_the_player_is_there()
    {
        using var game = new WholeGame(_debugBuild);
        game.Given.OnMurmurIsle();
        game.Module<PayModule>().SetTestCase(TestCase.PaidSucceedButNoRespondFromSDK);
        game.Given.View<WorkerPanel>();
        game.Tap("WorkerPanel/ButtonBuy");
        game.Tap("MessageDialog/ButtonGreen");
        _ = Buy(game, EmShopType.Daily, 403);
        game.Until(() => game.IsShown("MessageDialog"));

        game.KillAndRestart();
        Assert.Equal((1, 0), Received());
        game.Given.OnMurmurIsle();
        Assert.Equal((2, 1), Received());

        (int, int) Received() => (game.Island.CurrentWorker, game.Module<BubbleModule>().GetAllBubbleData().Count);
    }

    [Fact]
    public void A_worker_for_an_island_that_has_closed_comes_to_the_main_one()
    {
        var options = FestivalPlay.With(FestivalPlay.WindFestival, level: 8).WithConfig(new { release = 0 });
        using var game = new WholeGame(options);
        game.Given.OnIsland(SceneDef.ActivitySceneIdMin, FestivalPlay.WindFestival);
        game.Module<PayModule>().SetTestCase(TestCase.PaidSucceedButNoRespondFromSDK);
        _ = Buy(game, EmShopType.Worker, 205);
        game.Until(() => game.IsShown("MessageDialog"));

        game.KillAndRestart();
        Assert.Equal(1, game.Island.CurrentWorker);
        game.KillAndRestart(TimeSpan.FromDays(7));
        Assert.Equal(2, game.Island.CurrentWorker);
    }

    [Fact]
    public void A_worker_whose_island_closes_while_the_store_asks_comes_to_the_main_one()
    {
        using var game = new WholeGame(FestivalPlay.With(FestivalPlay.WindFestival, level: 8) with { AsksPlayer = true });
        game.Given.OnIsland(SceneDef.ActivitySceneIdMin, FestivalPlay.WindFestival);
        game.Given.View<WorkerPanel>();
        game.Tap("WorkerPanel/ButtonBuy");
        game.Until(game.IsOpen<TestStorePanel>);
        game.Skip(TimeSpan.FromDays(7));
        game.Tap("TestStorePanel/ButtonBuy");
        game.Seconds(2);
        game.Restart();
        Assert.Equal(2, game.Island.CurrentWorker);
    }

    [Fact]
    public void Tickets_and_wind_ship_like_any_reward_and_no_log_holds_the_receipt()
    {
        using var game = new WholeGame(
            _debugBuild.WithRows<PayConf_Gift_Record>(row => row.GiftId == 301, row => row.Reward = "5_7_0|6_3_0")
        );
        int power = game.Island.CurrentPower;
        Assert.True(game.Await(Buy(game, EmShopType.Gift, 301)));
        game.Restart();
        Assert.Equal((power + 7, 3), (game.Island.CurrentPower, game.Island.CurrentTicketLow));

        game.Close();
        string logs = string.Concat(Directory.GetFiles(game.UserFolder, "*.log", SearchOption.AllDirectories).Select(File.ReadAllText));
        Assert.Contains("Purchase succeed", logs);
        Assert.DoesNotContain("purchaseToken", logs);
    }

    [Fact]
    public void Closing_the_window_while_the_server_makes_an_order_loses_no_play()
    {
        using var game = new WholeGame(_debugBuild);
        game.Mishaps = command => command == ID.PayCreateOrder ? new() { Delay = TimeSpan.FromSeconds(1) } : null;
        game.Choice.Purchase = PurchaseChoice.Cancel;
        game.Given.Has(ResourceType.Gold, 777);
        _ = Buy(game, EmShopType.Diamond, Offer(game, EmShopType.Diamond).GiftId);
        game.Restart();
        Assert.Equal(777, game.Player.Gold);
    }

    private static Task<bool> Buy(WholeGame game, EmShopType shop, int giftId) =>
        game.Module<PayModule>().Purchase(shop, giftId, ShippingExtraData.Default);

    /// <summary>An offer of this shop type, and a function that counts how often the player has received it.</summary>
    private static (int GiftId, Func<double> Deliveries) Offer(WholeGame game, EmShopType shop)
    {
        if (shop == EmShopType.CommGift)
        {
            game.Module<ActivityModule>().CreatNewActivityNovice(8, game.Module<ActivityModule>().ActDic[62]);
            game.UntilSaved();
        }
        int before = game.Player.Diamond;
        double Bonus(int diamonds) => (game.Player.Diamond - before) / (double)diamonds;
        int Bubbles() => game.Module<BubbleModule>().GetAllBubbleData().Count;
        return shop switch
        {
            EmShopType.Diamond => (101, () => Bonus(60)),
            EmShopType.Worker => (201, () => (Bonus(20) + game.Island.CurrentWorker - 1) / 2),
            EmShopType.Gift => (301, () => (Bonus(40) + Bubbles()) / 2),
            EmShopType.Island => (1991, () => game.Module<PayRecordModule>().GetPurchasedCount((int)shop, 1991)),
            EmShopType.CommGift => (501, () => game.Module<ActivityModule>().ActDic[62].HasPay ? 1 : 0),
            EmShopType.Daily => (401, () => (Bonus(15) + Bubbles()) / 2),
            _ => (
                601,
                () => (Bonus(20) + Math.Ceiling(Math.Max(0, game.Player.NoAdsExpireTime - Hotfix.Engine.ServerClock.Now) / 604800.0)) / 2
            ),
        };
    }
}
