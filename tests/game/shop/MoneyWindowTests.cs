using Game.Common;
using Hotfix.Common.Constant;
using Hotfix.Game.UI.Shop;

namespace Tests.Game.Shop;

/// <summary>The windows that sell for money, with the panel that stands in for the store.</summary>
public sealed class MoneyWindowTests
{
    private static readonly GameOptions _asking = new() { Level = 8, AsksPlayer = true };

    [Fact]
    public void The_test_store_asks_before_diamonds_are_bought()
    {
        using var game = new WholeGame(_asking);
        var (gold, diamonds) = (game.Player.Gold, game.Player.Diamond);
        game.Tap("ResourcesDiamond/PanelAdd");
        game.Seconds(1);
        game.Tap(game.FindAll("RechargeShopPanel/BuyButton")[2]);
        game.Seconds(2); // the waiting panel shows itself meanwhile
        Assert.Equal(["Jar of Diamonds", $"$ {4.99:N2}"], game.TextsOf("TestStorePanel/Product"));
        Assert.True(game.Reads("No money is taken"));
        game.Tap("TestStorePanel/ButtonCancel");
        game.Tap("MessageDialog/ButtonGreen");
        Assert.Equal(diamonds, game.Player.Diamond);

        game.Tap(game.FindAll("RechargeShopPanel/BuyButton")[2]);
        game.Tap("TestStorePanel/ButtonBuy");
        game.Until(() => game.Player.Diamond > diamonds);
        game.Tap("RechargeShopPanel/ButtonClose");
        game.KillAndRestart();
        Assert.Equal((gold + 400, diamonds + 350), (game.Player.Gold, game.Player.Diamond));
    }

    [Fact]
    public void Closing_the_window_while_the_store_asks_saves_the_game_and_buys_nothing()
    {
        using var game = new WholeGame(_asking);
        int diamonds = game.Player.Diamond;
        game.Tap("ResourcesDiamond/PanelAdd");
        game.UntilSaved();
        game.Given.Has(ResourceType.Gold, 777);
        game.Tap("RechargeShopPanel/BuyButton");
        game.Until(game.IsOpen<TestStorePanel>);
        game.Restart();
        Assert.Equal((777, diamonds), (game.Player.Gold, game.Player.Diamond));
    }

    [Fact]
    public void The_plus_of_the_money_has_no_padlock_when_the_shop_was_unlocked_at_the_start()
    {
        using var game = new WholeGame(_asking);
        Assert.All(
            ["Gold", "Diamond"],
            (string money) => Assert.False(game.Find($"Resources{money}/Add")!.GetComponent<Ostrel.UI.UIButton>()!.Selected)
        );
    }

    [Fact]
    public void A_hired_worker_stays_his_time_and_then_the_offer_is_back()
    {
        using var game = new WholeGame(_asking with { Language = LanguageType.German });
        game.Tap("ResourcesWorker/PanelAdd");
        game.DoubleTap("WorkerPanel/ButtonBuy");
        game.Tap("TestStorePanel/ButtonBuy");
        game.Until(() => game.Windows.Count == 0);

        game.Restart(away: TimeSpan.FromDays(2));
        game.Given.WindowsClosed();
        Assert.Equal(2, game.Island.CurrentWorker);
        game.Tap("ResourcesWorker/PanelAdd");
        Assert.False(game.IsShown("PanelBuy"));
        game.Skip(TimeSpan.FromDays(1));
        Assert.True(game.IsShown("WorkerPanel/PanelBuy"));
        Assert.Equal("1/1", game.TextOf("ResourcesWorker/Number"));
    }

    [Fact]
    public void A_worker_whose_time_ran_out_on_another_island_is_not_counted()
    {
        using var game = new WholeGame(_asking);
        game.Island.AddWorker(Hotfix.Engine.ServerClock.Now + 600);
        game.Given.OnMurmurIsle();
        game.Skip(600);
        game.Given.OnIsland(1);
        Assert.Equal("1/1", game.TextOf("ResourcesWorker/Number"));
    }

    [Fact]
    public void During_time_without_videos_their_rewards_come_at_once()
    {
        using var game = new WholeGame(_asking);
        game.Tap("ButtonNoAds");
        game.Tap("NoAdsPanel/ButtonBuy2");
        game.Tap("TestStorePanel/ButtonBuy");
        game.Until(() => game.IsShown("PanelTime"));
        Assert.InRange(game.Player.NoAdsExpireTime - Hotfix.Engine.ServerClock.Now, 30 * 86400 - 60, 30 * 86400);
        game.Tap("NoAdsPanel/ButtonOk");

        game.Restart();
        game.Tap("ButtonAd");
        for (int i = 0; i < 3; i++)
            game.Tap("ButtonToFinish");
        Assert.Equal(2, game.FindAll("DailyAdDialog/Mark").Count);
        Assert.False(game.IsOpen<TestVideoPanel>());
    }
}
