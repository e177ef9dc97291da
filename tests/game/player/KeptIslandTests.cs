using System.Net;
using Clientproto;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.State;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Login;
using static Tests.GoodsIds;

namespace Tests.Game.Player;

/// <summary>Damaged files, faulty states and wrong clocks cost nobody an island, and the game says what is wrong.</summary>
public sealed class KeptIslandTests
{
    [Fact]
    public void Items_that_cannot_be_loaded_stay_in_the_state_and_indexes_stay_apart()
    {
        using var game = new WholeGame();
        game.ExpectError("has no row or no place");
        game.ExpectError("GoodsConf_Goods_Record");
        game.ExpectError("has no position");
        game.ExpectError("Parse pos data");
        int items = game.Items.Count;
        Item unknown =
                new()
                {
                    Index = 5000,
                    Id = 999,
                    PosList = { "0_0" },
                },
            placeless = new() { Index = 5001, Id = LooseBrick },
            misplaced =
                new()
                {
                    Index = 5002,
                    Id = LooseBrick,
                    PosList = { "4_?" },
                };
        game.Restart(saved: state =>
        {
            state.Scene.ItemList[1].Index = state.Scene.ItemList[0].Index;
            state.Scene.ItemList.Add([unknown, placeless, misplaced]);
            state.Scene.BlockList.Add(new Clientproto.Block { AreaId = 101 });
        });
        Assert.Equal(items, game.Items.DistinctBy(item => item.EntityId).Count());
        Assert.True(game.Given.Item(Twig).EntityId > misplaced.Index);

        game.Close();
        Assert.Equal([unknown, placeless, misplaced], game.Accepted.Scene.ItemList.Where(item => item.Index is >= 5000 and <= 5002));
        Assert.Equal(items + 4, game.Accepted.Scene.ItemList.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_changed_or_lost_machine_code_still_opens_the_island(bool isChanged)
    {
        using var game = new WholeGame();
        game.Given.Has(ResourceType.Gold, 777);
        if (isChanged)
            LoginModule.SaveLoginInfo("one bit has changed");
        game.Close();
        foreach (string file in isChanged ? [] : new[] { "preferences.json", "device.id" })
            File.Delete(Path.Combine(game.UserFolder, file));
        game.Restart();
        Assert.Equal(777, game.Player.Gold);
    }

    [Theory]
    [InlineData("*.player", "Your last save was damaged", 777)]
    [InlineData("*.p*", "Your island could not be read", 200)]
    public void Damaged_saves_are_told_of_before_the_game_goes_on(string damaged, string message, int gold)
    {
        using var game = new WholeGame();
        game.Given.Has(ResourceType.Gold, 777);
        game.UntilSaved();
        game.Close();
        foreach (string file in Directory.GetFiles(Path.Combine(game.UserFolder, "server"), damaged))
            File.WriteAllText(file, "damaged");
        game.ExpectError("Set aside a damaged file");
        game.Options = game.Options with { PressesPlay = false };
        game.Restart();

        Assert.True(game.Reads(message));
        Assert.NotEmpty(game.Errors);
        game.GoOnToTitle();
        game.Play();
        Assert.Equal(gold, game.Player.Gold);
    }

    [Theory]
    [InlineData(true, "The game is already running")]
    [InlineData(false, "The game cannot write to its folder")]
    public void A_server_that_cannot_start_says_why(bool runsAlready, string message)
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        game.Close();
        string folder = Path.Combine(game.UserFolder, "server");
        if (!runsAlready)
            Directory.Delete(folder, recursive: true);
        using var obstacle = File.Open(
            runsAlready ? Path.Combine(folder, "lock") : folder,
            FileMode.OpenOrCreate,
            FileAccess.Write,
            FileShare.None
        );
        game.ExpectError("The game's own server did not start");
        game.Restart();
        Assert.True(game.Reads(message));
        game.Tap("MessageDialog/ButtonConfirm");
        Assert.True(game.HasQuit);
    }

    [Fact]
    public void A_change_of_screen_that_fails_ends_in_a_dialog()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        game.ExpectError("The change to HomeState failed");
        HotfixApp.Instance().GetGameStateManager().ChangeState(GameStateName.HomeState, "no island");
        game.Until(() => game.Reads("The game cannot go on"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_window_at_any_moment_of_loading_throws_nothing_and_keeps_the_island(bool isTravelling)
    {
        using var game = new WholeGame();
        game.Given.Has(ResourceType.Gold, 777);
        int items = game.Items.Count;
        game.Options = game.Options with { PressesPlay = isTravelling };
        for (int frames = 0; frames < 80; frames += 10)
        {
            game.Restart();
            if (isTravelling)
                game.Module<SceneSwitchModule>().ChangeScene(SceneDef.MysterySceneId, 0).Forget();
            else
                game.Tap("PlayBtn");
            game.Seconds(frames * WholeGame.Frame);
            game.Close();
            Assert.Equal((777, items), (game.Accepted.Gold, game.Accepted.Scene.ItemList.Count));
        }
    }

    [Fact]
    public void The_own_server_is_reached_whatever_proxy_the_system_has()
    {
        var proxy = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try
        {
            using var game = new WholeGame();
            game.UntilSaved();
            Assert.NotEmpty(game.Accepted.Scene.ItemList);
        }
        finally
        {
            HttpClient.DefaultProxy = proxy;
        }
    }

    [Fact]
    public void The_clock_goes_on_while_the_computer_sleeps()
    {
        using var game = new WholeGame();
        game.Given.Has(ResourceType.Power, 10);
        long before = ServerClock.Now;
        game.World.Time.Advance(TimeSpan.FromHours(2));
        Assert.InRange(ServerClock.Now - before, 7199, 7201);
        game.Seconds(2);
        Assert.Equal(90, game.Island.CurrentPower);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Energy_comes_back_after_the_clock_was_set_back(bool whileClosed)
    {
        using var game = new WholeGame();
        game.Given.Has(ResourceType.Power, 10);
        if (whileClosed)
            game.Restart(away: TimeSpan.FromHours(-2));
        else
            game.World.Time.Advance(TimeSpan.FromHours(-2));
        game.Seconds(95, step: .25f);
        Assert.Equal(11, game.Island.CurrentPower);
    }

    /// <summary>Each wait began in a year that the clock has left again. None may take longer than its usual time.</summary>
    [Fact]
    public void Whatever_comes_back_by_time_does_so_after_the_clock_was_set_back()
    {
        var year = TimeSpan.FromDays(365);
        using var game = new WholeGame(
            new()
            {
                Level = 8,
                Gifts = true,
                Saved = state => state.Scene.ActionShop.HighActionFreeFlag = false,
            }
        );
        game.Restart(year);
        game.Given.WindowsClosed();
        game.Given.Has(ResourceType.Gold, 10_000);
        while (Pack().StateType == ManualShopItemStateType.Normal)
            game.Module<ManualShopModule>().Purchase(Pack(), isExchange: false);
        game.Await(game.Module<DailyGiftModule>().Purchase(401, default));
        var gift = game.Module<ShopModule>().MainShopItemDic[1].Values.First(offer => offer.IsGiftWaiting);
        game.Module<ShopModule>().Purchase(gift.ShopId, default, EventIdDef.UIMaterialAddComplete, isExchange: false);
        game.Module<DailyAdModule>().TryDailyUpdate();
        game.Module<DailyAdModule>().UpdateProgress(1, 1);
        AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.BottleAd);
        game.Module<OrderModule>().CreateNewOrder();
        game.Module<OrderModule>().GetOrderById(1)!.UpdateOrders(0, 0, coolEndTime: ServerClock.Now + 30, 0);

        game.Goods.StartBuild(game.Given.Item(ShedSite));
        game.Seconds(2);

        game.Restart(-year);
        game.Given.WindowsClosed();
        var site = game.ItemsOf(ShedSite)[0];
        Assert.InRange(site.GetLeftTime(), 1, site.GetIntProperty(GoodsPropertyType.WorkTime));
        Assert.InRange(game.Module<DailyTaskModule>().GetTimeDown(), 1, 86400);
        Assert.InRange(game.Module<OrderModule>().GetOrderById(1)!.CoolEndTime - ServerClock.Now, 0, 600);
        Assert.InRange(game.Module<DailyGiftModule>().GetDisappearTime() - ServerClock.Now, 1, 86400);
        Assert.True(AdvertisingUtils.TryGetShowAdvertisingLeftTime(AdvertisingType.BottleAd, out long untilVideo));
        Assert.InRange(untilVideo, 1, 3600);
        game.Skip(TimeSpan.FromDays(1));
        game.Module<DailyAdModule>().TryDailyUpdate();
        Assert.Equal(ManualShopItemStateType.Normal, Pack().StateType);
        Assert.True(game.Module<ShopModule>().MainShopItemDic[1][gift.ShopId].IsGiftWaiting);
        Assert.Contains(game.Module<DailyGiftModule>().GetDailyGifts(), pack => pack.GiftId == 401);
        Assert.Equal(0, game.Module<DailyAdModule>().GetDailyAdData(1)!.CompleteCount);

        ManualShopItemObj Pack() =>
            game.Module<ManualShopModule>().GetManualShopList()!.Find(offer => offer.Type == ManualShopItemType.Gift)!;
    }
}
