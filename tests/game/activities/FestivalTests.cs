using System.Numerics;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Views;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Tests.Game.Guide;
using static Tests.Game.Activities.FestivalPlay;

namespace Tests.Game.Activities;

public sealed class FestivalTests
{
    private const string Entry = "MergeFestival/ImageBG";
    private const int DaisyPot = 1104004,
        SailorsChest = 1151002,
        GardenersBag = 1152002,
        SmallWand = 1184002,
        CupOfTea = 1183002;

    [Fact]
    public void A_festival_announces_itself_gains_points_pays_both_tracks_and_ends_with_its_last_offer()
    {
        using var game = new WholeGame(With(Fund, level: 4));
        game.Given.EmptyBoard();
        game.LevelUp();
        game.UntilWindow<ActivityPanel>();
        game.Shot("announced");
        game.Tap("ActivityPanel/ButtonTip");
        game.Shot("rules");
        game.Tap("ActivityTipPanel/ButtonConfirm");
        game.Tap("ActivityPanel/ButtonStart");
        game.Shot("help");
        game.Tap("ActivityInfoPanel/ButtonConfirm");
        game.Seconds(1);
        game.Tap("ActivityPanel/ButtonClose");
        game.UntilNoWindow();

        // The elf keeps its points and its place over a restart.
        game.Drag(game.Given.Items(DaisyPot, Given.Row[..3])[0], Given.Row[1]);
        game.Seconds(2);
        game.Given.WindowsClosed();
        game.Shot("elf");
        var grip = game.PointOf("ActivityElf/Elf");
        game.Drag(grip, grip + new Vector2(120, 40));
        game.Seconds(1);
        var place = game.Find("ActivityElf")!.Transform.LocalPosition;
        Assert.Equal(0, game.Festival(Jubilee).CurProgress);
        game.Restart();
        Assert.Empty(game.Windows);
        Assert.Equal(place with { Z = 1 }, game.Find("ActivityElf")!.Transform.LocalPosition);
        game.TapElf();
        game.Until(() => game.TextOf("MergeFestival/TextCounter") == "2/10" && !game.IsShown("ActivityElf"));

        // A step gives energy at once, and its prizes in the window.
        game.Module<ActivityModule>().CreateActivityElf(ActivityType.Compound, 10, game.Items.First(item => item.Interactive()), 0);
        int power = game.Island.CurrentPower;
        game.TapElf();
        game.UntilWindow<ActivityAwardPanel>();
        game.Shot("step");
        Assert.Equal(power + 10, game.State.Scene.Action); // a quit at this window loses nothing
        game.DoubleTap("ActivityAwardPanel");
        game.UntilNoWindow();
        Assert.Equal(power + 10, game.Island.CurrentPower);
        game.Shot("entries");
        game.Given.Has(ResourceType.Diamond, 100);
        Assert.True(game.IsShown("MergeFestival/Badge"));
        game.Tap(Entry);
        game.Shot("prize-waits");
        game.Tap("AwardsTop/ButtonReceive");
        game.Until(() => !game.IsShown("MergeFestival/Badge"));
        game.Tap("PurchaseArea/ButtonPurchase");
        game.Shot("pass");
        game.Tap("ActivitySpecialTipPanel/ButtonTip");
        game.Shot("pass-chest");
        game.Tap("TreasureBoxSpecialTipPanel/ButtonClose");
        game.Seconds(1);
        game.DoubleTap("ActivitySpecialTipPanel/ButtonPurchase");
        game.Tap("AwardsBottom/ButtonReceive");
        game.Shot("prizes-taken");
        game.Tap("ActivityPanel/ButtonClose");
        Assert.Equal(40, game.Player.Diamond);
        Assert.Equal([GoodsIds.DriftwoodChest, SmallWand], game.BubbleGoods());

        // It ends while the game is closed.
        game.Restart(TimeSpan.FromDays(4));
        game.UntilWindow<ActivityBuyLevelDialog>();
        game.Shot("last-offer");
        power = game.Island.CurrentPower;
        game.DoubleTap("ActivityBuyLevelDialog/ButtonBuy");
        game.UntilWindow<ActivityAwardPanel>();
        Assert.Equal(power + 15, game.Island.CurrentPower);
        game.Tap("ActivityAwardPanel");
        game.UntilNoWindow();
        game.Restart();
        Assert.Equal((10, false), (game.Player.Diamond, game.IsShown(Entry)));
        Assert.Equal([GoodsIds.DriftwoodChest, SailorsChest, CupOfTea, SmallWand], game.BubbleGoods());
        Assert.Empty(game.Windows);
    }

    [Theory]
    [InlineData(12, "ActivityBuyLevelDialog/ButtonBuy", "ActivityBuyLevelDialog/ButtonCancel", 1, 1)]
    [InlineData(12, "ActivityBuyLevelDialog/ButtonBuy", "ActivityBuyLevelDialog/ButtonCancel", 1, 0)]
    [InlineData(220, "ActivitySpecialTipPanel/ButtonPurchase", "ActivitySpecialTipPanel/ButtonClose", 6, 1)]
    [InlineData(220, "ActivitySpecialTipPanel/ButtonPurchase", "ActivitySpecialTipPanel/ButtonClose", 6, 0)]
    public void An_end_under_the_open_window_makes_one_offer_that_a_player_without_diamonds_can_decline(
        int progress,
        string buy,
        string decline,
        int prizes,
        int diamondShop
    )
    {
        using var game = new WholeGame(With(Jubilee, level: 5, progress).WithFunction(FunctionIdDef.CoinShopBuyEnable, diamondShop));
        game.Tap(Entry);
        game.Tap("ActivityPanel/ButtonTip");
        game.Skip(TimeSpan.FromDays(3));
        game.Tap(buy);
        if (diamondShop == 1)
            game.Tap("RechargeShopPanel/ButtonClose");
        game.Seconds(1.5);
        game.Shot($"offer-again-{progress}");
        game.Tap(decline);
        game.UntilNoWindow();
        game.Seconds(3);
        Assert.Empty(game.Windows);
        Assert.Equal((prizes, 20, false), (game.BubbleGoods().Count, game.Player.Diamond, game.IsShown(Entry)));
    }

    [Theory]
    [InlineData(12, "ActivityBuyLevelDialog", "ButtonCancel")]
    [InlineData(12, "ActivityBuyLevelDialog", "ButtonBuy")]
    [InlineData(220, "ActivitySpecialTipPanel", "ButtonClose")]
    public void The_last_offer_comes_again_until_it_is_answered_and_then_never(int progress, string offer, string answer)
    {
        using var game = new WholeGame(With(Jubilee, level: 5, progress));
        game.Given.Has(ResourceType.Diamond, 100);
        game.Restart(TimeSpan.FromDays(4));
        game.Until(() => game.IsShown(offer));
        game.Restart();
        game.Until(() => game.IsShown(offer));
        game.Given.WindowsClosed(); // by something else than the player
        game.Restart();
        game.Tap($"{offer}/{answer}");
        game.Restart(); // while the offer fades out
        game.Seconds(3);
        Assert.False(game.IsShown(offer));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    public void A_pass_is_not_sold_after_the_end_to_a_player_who_lacks_steps(int progress)
    {
        using var game = new WholeGame(With(Jubilee, level: 5, progress));
        game.Given.Has(ResourceType.Diamond, 100);
        game.Tap(Entry);
        game.Tap("PurchaseArea/ButtonPurchase");
        var buy = game.PointOf("ActivitySpecialTipPanel/ButtonPurchase");
        game.World.Time.Advance(TimeSpan.FromDays(3)); // the computer slept
        game.Tap(buy);
        game.Seconds(2);
        Assert.Equal((100, false), (game.Player.Diamond, game.IsShown("ActivitySpecialTipPanel")));
    }

    [Fact]
    public void Steps_reached_at_once_are_announced_from_the_first_to_the_last()
    {
        using var game = new WholeGame(With(Jubilee, level: 5));
        var steps = game.Festival(Jubilee);
        game.Given.Has(ResourceType.Power, 300);
        game.Module<ActivityModule>().AddActivity(steps, game.Module<ActivityModule>().GetMaxProgress(Jubilee));
        Assert.Equal(300 + 10 + 15 + 20 + 25 + 30, game.Island.CurrentPower);
        var titles = new List<string>();
        while (titles.Count < steps.AwardList.Count)
        {
            game.UntilWindow<ActivityAwardPanel>();
            titles.Add(game.TextOf("ActivityAwardPanel/TextStep"));
            game.Tap("ActivityAwardPanel");
            game.Until(() => !game.IsOpen<ActivityAwardPanel>() || game.TextOf("ActivityAwardPanel/TextProgress")[0] != '0' + titles.Count);
        }
        Assert.Equal(("First step!", "The last step!"), (titles[0], titles[^1]));
        Assert.All(titles[1..^1], title => Assert.Equal("Another step!", title));
    }

    [Fact]
    public void A_player_who_asks_for_the_pass_as_the_festival_ends_gets_one_offer()
    {
        using var game = new WholeGame(With(Jubilee, level: 5, progress: 220));
        game.Tap(Entry);
        game.Seconds(1);
        var button = game.PointOf("PurchaseArea/ButtonPurchase");
        string left = game.TextOf("ActivityPanel/TextTime");
        game.World.Time.Advance(TimeSpan.FromDays(3));
        game.Until(() => game.TextOf("ActivityPanel/TextTime") != left);
        game.World.Input.Tap(button);
        game.Seconds(1);
        Assert.Single(game.FindAll("ActivitySpecialTipPanel"));
    }

    [Theory]
    [InlineData(0, "ButtonDiamond", 10)]
    [InlineData(1, "ButtonMoney", 130)]
    public void The_growth_fund_pays_each_level_once_after_it_is_bought(int forMoney, string button, int diamondsLeft)
    {
        using var game = new WholeGame(With(Fund, level: 5).WithFunction(FunctionIdDef.IsGrowFundBuyUseMoney, forMoney));
        game.Given.Has(ResourceType.Diamond, 130);
        game.Given.Has(ResourceType.Power, 300);
        game.Tap("GrowthFund/ImageBG");
        game.Shot("fund-" + button);
        game.Tap("ButtonRecv");
        Assert.Equal(300, game.Island.CurrentPower);
        game.Tap("ActivityGrowFundPanel/" + button);
        game.Until(() => game.IsShown("ActivityGrowFundPanel/Bought"));
        game.Tap("ButtonLack");
        game.DoubleTap("ButtonRecv");
        game.Shot("fund-bought");

        game.Restart();
        game.Tap("GrowthFund/ImageBG");
        game.Until(() => game.IsShown("ActivityGrowFundPanel/Claimed"));
        Assert.Equal((340, diamondsLeft, false), (game.Island.CurrentPower, game.Player.Diamond, game.IsShown("ButtonRecv")));

        Assert.False(game.IsShown("GrowthFund/Badge"));
        game.Given.Exp(Enumerable.Range(5, 5).Sum(level => LevelUtils.GetExpMax(1, level)));
        game.Until(() => game.IsShown("GrowthFund/Badge"));
    }

    /// <summary>Steps have moved to other levels since the first saved games.</summary>
    [Fact]
    public void A_step_of_the_growth_fund_that_was_claimed_at_a_lower_level_stays_claimed()
    {
        var options = With(Fund, level: 8);
        using var game = new WholeGame(
            options with
            {
                Saved = state =>
                {
                    options.Saved!(state);
                    state.ActDataList[0].CommActData = new() { HasPay = true, PayRecvProgresses = { [0] = true, [1] = true } };
                },
            }
        );
        Assert.True(game.Festival(Fund).AwardList[1].Level > 8);
        game.Tap("GrowthFund/ImageBG");
        game.Seconds(1);
        game.Shot("fund-moved");
        Assert.Equal(2, game.FindAll("ActivityGrowFundPanel/Claimed").Count);
        game.LevelUp();
        Assert.False(game.Module<ActivityModule>().AddPower(Fund, 1, delay: 0));
    }

    [Fact]
    public void A_fund_offers_itself_also_when_its_level_is_jumped_over()
    {
        using var game = new WholeGame(With(Fund, level: 6));
        game.Given.Exp(Enumerable.Range(6, 3).Sum(level => LevelUtils.GetExpMax(1, level)));
        Assert.Equal(9, game.Island.CurrentLevel);
        for (; !game.IsOpen<ActivityGrowFundPanel>(); game.Until(() => game.Windows.Count > 0))
            game.DismissWindow();
    }

    [Fact]
    public void A_level_reached_under_the_window_of_a_fund_can_be_claimed_there()
    {
        using var game = new WholeGame(With(Fund, level: 5));
        game.Tap("GrowthFund/ImageBG");
        game.Until(() => game.FindAll("ButtonRecv").Count == 1);
        game.Given.Exp(Enumerable.Range(5, 5).Sum(level => LevelUtils.GetExpMax(1, level)));
        Assert.True(game.FindAll("ButtonRecv").Count > 1);
    }

    [Fact]
    public void A_fund_that_ends_under_its_window_is_not_sold()
    {
        using var game = new WholeGame(With(Fund, level: 4));
        game.Tap("GrowthFund/ImageBG");
        game.Skip(TimeSpan.FromDays(3651));
        game.UntilNoWindow();
    }

    /// <summary>A fund once ended after 30 days, whatever was left to claim. Such a fund is open again.</summary>
    [Fact]
    public void A_bought_fund_stays_until_it_has_paid_all_its_steps()
    {
        using var game = new WholeGame(With(Fund, level: 5));
        game.Module<ActivityModule>().PurchaseGrowFund(Fund, payCost: 0);
        game.Restart(TimeSpan.FromDays(-9000)); // the clock is far behind for once
        game.Restart(TimeSpan.FromDays(9040));
        game.Given.Has(ResourceType.Power, 300);
        int steps = game.Festival(Fund).AwardList.Count;
        for (int step = 0; step < steps; step++)
        {
            Assert.True(game.IsShown("GrowthFund"));
            Assert.True(game.Module<ActivityModule>().AddPower(Fund, step, delay: 0));
        }
        Assert.Equal(300 + 40 + 60 + 80 + 100 + 140, game.Island.CurrentPower);
        game.Restart();
        Assert.False(game.IsShown("GrowthFund"));
    }

    [Fact]
    public void A_level_on_Kite_Cay_has_no_window_and_counts_its_rewards_up_at_once()
    {
        using var game = new WholeGame(With(WindFestival, level: 8));
        game.Given.OnIsland(4, WindFestival);
        int before = game.Player.Diamond;
        game.Given.Exp(60);
        Assert.True(game.Player.Diamond > before);
        game.Until(() => game.TextOf("ResourcesDiamond/Number") == $"{game.Player.Diamond}");
    }

    [Fact]
    public void A_player_who_reaches_Kite_Cay_just_after_the_festival_is_sent_home()
    {
        using var game = new WholeGame(With(WindFestival, level: 8));
        game.Tap("ButtonGoTo");
        game.Mishaps = command => command == Clientproto.ID.GetSceneInfo ? new() { Delay = TimeSpan.FromSeconds(3) } : null;
        game.Tap("TravelItem4/Button");
        game.Seconds(.5);
        game.World.Time.Advance(TimeSpan.FromDays(10));
        game.Until(() => game.Island.CurrentSceneId == 4);
        game.UntilIsland();
        game.Tap("ActivityPanel/ButtonClose");
        game.Tap("MessageDialog/ButtonGreen");
        game.Until(() => game.Island.CurrentSceneId == SceneDef.MainSceneId);
        game.UntilIsland();
    }

    [Fact]
    public void Prizes_that_were_left_floating_on_Kite_Cay_come_home_once_when_the_festival_is_over()
    {
        using var game = new WholeGame(With(WindFestival, level: 8, progress: 10));
        game.Given.OnIsland(4, WindFestival);
        game.Tap("WindFestival/ImageBG");
        game.Tap("AwardsTop/ButtonReceive");
        game.Tap("ActivityPanel/ButtonClose");
        game.Restart(TimeSpan.FromDays(6));
        Assert.Empty(game.BubbleGoods());
        game.Restart(TimeSpan.FromDays(1));
        Assert.True(game.IsShown("Bubble"));
        game.Restart();
        Assert.Equal([GoodsIds.DriftwoodChest, GoodsIds.DriftwoodChest], game.BubbleGoods());
    }

    [Fact]
    public void Coins_that_float_on_Kite_Cay_go_home_with_the_player_at_its_end()
    {
        using var game = new WholeGame(With(WindFestival, level: 8));
        game.Given.OnIsland(4, WindFestival);
        game.Module<BubbleModule>().CreateBubbleToScene([GoodsIds.CopperPenny, GoodsIds.KiteScrap, GoodsIds.SipOfTea], default);
        game.Skip(TimeSpan.FromDays(7));
        game.Until(() =>
        {
            if (game.Window<UIPanel>() is { } window && !game.CanTap("MessageDialog/ButtonGreen"))
                window.Recycle();
            return game.CanTap("MessageDialog/ButtonGreen");
        });
        game.Tap("MessageDialog/ButtonGreen");
        game.Until(() => game.Island.CurrentSceneId == SceneDef.MainSceneId);
        game.UntilIsland();
        Assert.Equal([GoodsIds.CopperPenny, GoodsIds.SipOfTea], game.BubbleGoods());
    }

    [Fact]
    public void Kite_Cay_is_played_to_its_last_cloud_and_sends_the_player_home_with_the_prizes()
    {
        const int StageSite = 4404001;
        using var game = new WholeGame(With(Jubilee, level: 7));
        game.LevelUp();
        game.UntilWindow<ActivityPanel>();
        game.Shot("wind");
        game.Tap("ActivityPanel/ButtonStart");
        game.Until(() => game.Island.CurrentSceneId == 4);
        game.UntilIsland();
        game.Shot("cay");
        for (int kite = 0; kite < 7; kite++)
        {
            game.Given.WindowsClosed();
            var row = Enumerable.Range(0, 3).Select(i => new Hotfix.Common.Cell(-4, i - 1)).ToList();
            game.Drag(game.Given.Items(GoodsIds.KiteScrap + kite, row)[0], row[1]);
            game.Seconds(3);
            game.Given.WindowsClosed();
            if (kite == 0)
            {
                game.Tap(new Hotfix.Common.Cell(3, 4)); // under the cloud that this kite lifts
                Assert.False(game.Reads("The mist lifts when"));
                game.Tap(new Hotfix.Common.Cell(10, 5)); // under the next one
                Assert.True(game.Reads("The mist lifts when"));
            }
            game.PanTo("ActivityFogPopup");
            game.Tap("ActivityFogPopup/ButtonSend");
            game.Until(() => game.Module<AreaModule>().GetArea(402 + kite)!.State == AreaState.Activated);
            game.Seconds(4);
        }
        game.Given.WindowsClosed();
        var sites = game.ItemsOf(StageSite);
        Assert.True(sites.Count * 10 >= game.Module<ActivityModule>().GetMaxProgress(WindFestival));
        int power = game.Island.CurrentPower;
        game.Tap(sites[0]);
        game.Shot("stage");
        game.Tap("ActivityBuildPopup/ButtonSend");
        Assert.Equal(power - 5, game.Island.CurrentPower);

        // The stage is finished while the game is closed.
        game.Restart(TimeSpan.FromMinutes(5));
        game.Tap("ButtonGoTo");
        game.Shot("travel");
        game.Tap("TravelItem4/Button");
        game.Until(() => game.Island.CurrentSceneId == 4);
        game.UntilIsland();
        game.TapElf();
        game.UntilWindow<ActivityAwardPanel>();
        game.Shot("cay-step");
        game.Tap("ActivityAwardPanel");
        game.UntilNoWindow();
        game.Shot("cay-open");

        game.Given.Has(ResourceType.Diamond, 60);
        game.Skip(TimeSpan.FromDays(7));
        game.Tap("ActivityBuyLevelDialog/ButtonBuy");
        game.Until(() => game.Reads("ferry"));
        game.Shot("cay-over");
        game.Tap("MessageDialog/ButtonGreen");
        game.Until(() => game.Island.CurrentSceneId == SceneDef.MainSceneId);
        game.UntilIsland();
        Assert.Equal([GoodsIds.DriftwoodChest, GoodsIds.DriftwoodChest, GardenersBag], game.BubbleGoods());
        Assert.False(game.IsShown("WindFestival"));
    }
}
