using System.Runtime.CompilerServices;
using Game.Common;
using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Castle;
using static Tests.GoodsIds;

namespace Tests.Game.Castles;

public sealed class GreatLampTests
{
    private const string Produce = "CastleProductPopup/ButtonSend";
    private static readonly Cell _place = new(-7, -1);

    [Fact]
    public void Four_towers_build_the_lamp_which_then_produces()
    {
        using var game = Beach();
        var rock = game.Given.Item(LampRock, _place);
        game.Tap("CastleFoundationQuestionPopup/Image");
        Look(game, "lamp-help");
        game.Tap("CastleHelpDialog/ButtonClose");

        var towers = game.Given.Items(BeaconTower, Given.Row[0], Given.Row[2], Given.Row[4], Given.Row[5]);
        Look(game, "lamp-rock");
        game.DoubleTap(game.Reach(towers[0].Location));
        game.Seconds(.55);
        game.SavePicture("lamp-flight");
        game.Seconds(1);
        game.Drag(towers[1], _place);
        game.Seconds(1);
        Assert.Equal(2, Pieces(rock));

        game.Tap(towers[2]);
        game.Restart(); // in the flight
        Assert.Equal((2, 2), (Pieces(game.At(_place)!), game.ItemsOf(BeaconTower).Count));
        foreach (var tower in game.ItemsOf(BeaconTower))
        {
            game.Tap(tower);
            game.Seconds(1);
        }
        game.SavePicture("lamp-rock-full");
        game.DoubleTap("BuildPopup/ButtonSend");
        game.Until(() => game.IsShown("CountdownPopup"));
        Look(game, "lamp-site");
        Assert.Equal((GreatLampSite, 0), (game.At(_place)!.GoodsId, game.Island.GetCurrentSceneFreeWorkerCount()));

        game.Restart(TimeSpan.FromMinutes(31));
        game.Seconds(1.5);
        game.SavePicture("lamp-new");
        game.Seconds(3);
        game.Given.WindowsClosed();
        var lamp = Assert.Single(game.ItemsOf(TheGreatLamp));
        int energy = game.Island.CurrentPower;
        game.Tap(lamp);
        Look(game, "lamp-offer");
        game.DoubleTap(Produce);
        game.Seconds(1);
        Assert.Equal((energy - 8, 0), (game.Island.CurrentPower, game.Island.GetCurrentSceneFreeWorkerCount()));
        var goods = lamp.DropItems!.GetGoodsDropIds();

        game.Restart(TimeSpan.FromSeconds(5)); // in the round of work
        var (gold, items) = (game.Player.Gold, game.Items.Count);
        Assert.Equal(1, game.Island.GetCurrentSceneFreeWorkerCount());
        game.PanTo(_place);
        Look(game, "lamp-goods");
        game.DoubleTap("GoodsShowDropPopup/PanelBG");
        Assert.Equal((gold + 20, items + goods.Count), (game.Player.Gold, game.Items.Count));
    }

    [Fact]
    public void Lamp_rock_and_its_tower_are_pointed_at_when_their_area_opens()
    {
        using var game = Beach();
        game.Given.OpenAreas(1012);
        game.Seconds(3);
        game.PanTo(game.ItemsOf(LampRock).Single().Location);
        GameEvents.Dispatch(EventIdDef.AreaActivated, game.Module<AreaModule>().GetArea(1012));
        Look(game, "lamp-hill", .5);
        Assert.Equal(2, game.FindAll("GuideTipsPopup").Count);
        game.Seconds(4.5);
        Assert.Single(game.FindAll("GuideTipsPopup"));
    }

    [Fact]
    public void A_tower_that_finds_the_last_place_taken_comes_back()
    {
        using var game = Beach();
        var rock = game.Given.Item(LampRock, _place, rock => rock.SetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber, 3));
        var towers = game.Given.Items(BeaconTower, Given.Row[0], Given.Row[4]);
        game.Tap(towers[0]);
        game.Tap(game.FindPoint(towers[1].Location)!.Value);
        game.Seconds(1);
        Assert.Equal(4, Pieces(rock));
        Assert.Equal(towers[1], Assert.Single(game.ItemsOf(BeaconTower)));
        Assert.True(game.PictureOf(towers[1]).ActiveInHierarchy);
        game.Tap(game.PointOf(Given.Row[5])); // closes the offer to build
        game.Drag(towers[1], Given.Row[5]);
        Assert.Equal(Given.Row[5], towers[1].Location);
    }

    [Fact]
    public void The_lamp_is_fed_to_its_top_level()
    {
        using var game = Beach();
        var lamp = Lamp(game);
        game.Tap(game.Given.Item(CanOfLampOil, Given.Row[4]));
        Look(game, "lamp-oil");
        game.Tap("CastleExpHelpDialog/ButtonClose");
        game.Seconds(.5);
        game.Drag(Given.Row[4], _place);
        game.Until(() => lamp.GetIntProperty(GoodsPropertyType.CastleExp) == 10);

        game.Restart();
        lamp = game.At(_place)!;
        for (int level = 1; level < 5; )
        {
            game.Tap(game.Given.Item(BeaconTower, Given.Row[4]));
            game.Seconds(1.2, step: .05f);
            if (CastleUtils.GetLevel(lamp) == level)
                continue;
            level++;
            game.Seconds(1);
            game.SavePicture("lamp-star");
            game.Tap("CastleLevelUpTipsDialog/ImageBG");
            game.Until(() => !game.IsOpen<CastleLevelUpTipsDialog>());
        }
        game.Restart();
        Assert.Equal(5, CastleUtils.GetLevel(game.At(_place)!));
        Assert.Empty(game.ItemsOf(BeaconTower));
    }

    [Fact]
    public void A_lamp_at_its_top_level_asks_for_nothing_and_gives_back_what_it_gets()
    {
        using var game = Beach();
        Lamp(game, level: 4, exp: CastleUtils.GetCastleLevelConfig(TheGreatLamp, 4)!.Stageexe - 1);
        var towers = game.Given.Items(BeaconTower, Given.Row[0], Given.Row[4]);
        var oil = game.Given.Item(CanOfLampOil, Given.Row[2]);
        game.Tap(towers[0]);
        game.Seconds(2);
        game.Given.WindowsClosed();
        game.Seconds(.5);
        Assert.Equal(5, CastleUtils.GetLevel(game.At(_place)!));
        Assert.False(game.IsShown("GuideTipsPopup"));

        game.Tap(towers[1]);
        game.Until(() => game.Reads("has all its stars"));
        game.Drag(oil, _place);
        game.Seconds(1.5);
        Assert.All([towers[1], oil], item => Assert.True(game.At(item.Location) == item && game.PictureOf(item).ActiveInHierarchy));
    }

    [Theory]
    [InlineData(LanguageType.English)]
    [InlineData(LanguageType.German)]
    public void A_resting_lamp_shows_its_windows_and_wakes_for_a_video_and_diamonds(LanguageType language)
    {
        using var game = Beach(new() { Language = language });
        var lamp = Lamp(game, level: 2, exp: 60);
        game.Given.Has(ResourceType.Diamond, 100);
        game.Tap(lamp);
        game.Tap(Produce);
        game.Seconds(3.2);
        game.Tap(lamp);
        Look(game, "lamp-rests");
        game.Restart();

        game.Tap(_place);
        Look(game, $"lamp-window-{language}");
        Assert.Equal("60/150", game.TextOf("CastleUpLevelDialog/TextScore"));
        foreach (var (button, window) in new[] { ("ButtonHowLevel", "CastleLevelHelpDialog"), ("ButtonAnim", "CastleGodBeastDialog") })
        {
            game.Tap(button);
            Look(game, $"lamp-{window}-{language}");
            game.Tap($"{window}/ButtonClose");
        }
        long end = CastleUtils.GetRestEnd(game.At(_place)!);
        game.Tap("CastleUpLevelDialog/ButtonAdvance");
        game.Until(() => !game.IsOpen<CastleLevelUpDialog>(), 60);
        Assert.True(CastleUtils.GetRestEnd(game.At(_place)!) < end);

        game.Tap(_place);
        game.Skip(TimeSpan.FromMinutes(10));
        int price = int.Parse(game.TextOf("CastleUpLevelDialog/TextPay"));
        game.DoubleTap("CastleUpLevelDialog/ButtonRefresh");
        game.Until(() => !game.IsOpen<CastleLevelUpDialog>());
        Assert.Equal(100 - price, game.Player.Diamond);
        game.Restart();
        game.Tap(_place);
        game.Until(() => game.IsShown(Produce));
    }

    [Fact]
    public void Whoever_pays_for_the_rest_of_the_lamp_ends_it_also_after_the_clock_was_set_back()
    {
        using var game = Beach();
        var lamp = Lamp(game);
        game.Given.Has(ResourceType.Diamond, 500);
        lamp.SetLongProperty(GoodsPropertyType.CastleRecvTime, ServerClock.Now + 7200);
        lamp.SetIntProperty(GoodsPropertyType.CastleRecvIntervalTime, 3000);
        Assert.True(game.Goods.CastleAddSpeedWithCurrency(lamp));
        Assert.True(CastleUtils.GetRestEnd(lamp) <= ServerClock.Now);
    }

    [Fact]
    public void With_endless_tea_the_lamp_produces_on_an_empty_counter_until_the_time_is_over()
    {
        using var game = Beach();
        var lamp = Lamp(game);
        game.Given.Has(ResourceType.Power, 0);
        var teapot = game.Given.Item(BottomlessTeapot, Given.Row[4]);
        Look(game, "teapot");
        teapot.State = GoodsState.Unactivated; // under a cloud it shows no minutes, but still asks
        game.Given.Refreshed(teapot);
        game.Seconds(.5);
        Assert.False(game.IsShown("UnlimitedEnergyPopup"));
        game.Tap(teapot);
        game.Tap("UseUnlimitedEnergyPopup/ButtonRed");
        teapot.State = GoodsState.Normal;
        game.Given.Refreshed(teapot);
        game.Seconds(.5);
        game.Tap(game.ScreenPoint(game.Find("UnlimitedEnergyPopup/PanelBG")!, new(.5f))); // it lies on the teapot's own cell
        Look(game, "teapot-question");
        game.DoubleTap("UseUnlimitedEnergyPopup/ButtonGreen");
        Look(game, "teapot-runs", 2);

        game.Restart(TimeSpan.FromMinutes(1));
        Assert.Empty(game.ItemsOf(BottomlessTeapot));
        game.Tap(lamp);
        game.Tap(Produce);
        Assert.True(game.At(_place)!.HasDrops());
        game.Skip(TimeSpan.FromMinutes(14));
        Assert.False(game.Island.HaveEnoughPhysical(1000));
    }

    [Fact]
    public void The_next_level_names_what_it_adds()
    {
        using var game = Beach();
        Assert.Equal(
            [(EmberStick, 4, 0), (LoosePages, 1, 0), (DriftwoodChest + 1, 1, 1)],
            CastleUtils.ParseNextLevelGoodsAndAddGoods(TheGreatLamp, 2).Select(next => (next.GoodsId, next.GoodsCount, next.AddGoodsCount))
        );
        Assert.All(
            CastleUtils.ParseNextLevelGoodsAndAddGoods(TheGreatLamp, 5),
            top => Assert.Equal((5, 0), (top.Level, top.AddGoodsCount))
        );
    }

    private static WholeGame Beach(GameOptions? options = null, [CallerMemberName] string name = "")
    {
        var game = new WholeGame((options ?? new()) with { Level = 20, Saved = Given.TasksDone }, name);
        game.Given.EmptyBoard();
        return game;
    }

    private static GoodsEntity Lamp(WholeGame game, int level = 1, int exp = 0)
    {
        var lamp = game.Given.Item(
            TheGreatLamp,
            _place,
            lamp =>
            {
                lamp.SetIntProperty(GoodsPropertyType.CastleLevel, level);
                lamp.SetIntProperty(GoodsPropertyType.CastleExp, exp);
            }
        );
        game.Module<CastleOperationModule>().AddCastleEntity(lamp.EntityId);
        return lamp;
    }

    private static int Pieces(GoodsEntity rock) => rock.GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber);

    private static void Look(WholeGame game, string picture, double seconds = .8)
    {
        game.Seconds(seconds);
        game.SavePicture(picture);
    }
}
