using System.Numerics;
using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using XlsxConvert.Auto.FogConf;
using static Tests.GoodsIds;

namespace Tests.Game.Mystery;

public sealed class IslandTests
{
    private const int LilyPavilion = 2201007,
        MistWillow = 2206001;

    [Fact]
    public void A_level_brings_an_outer_area_and_a_key_into_reach_the_item_lifts_the_one_and_the_key_a_centre_area()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.TravelTo(2);
        game.Given.Exp(60);
        game.Until(game.IsOpen<MysteryLevelUpDialog>);
        game.Tap("MysteryLevelUpDialog"); // meant for the board
        game.Seconds(2);
        Assert.True(game.IsOpen<MysteryLevelUpDialog>());
        var events = new EventRecorder();
        game.DoubleTap("MysteryLevelUpDialog");
        Assert.Equal(3, events.Of<object>(EventIdDef.UIPlayEffect).Count());
        game.Until(() => game.IsShown("ChainUnlockedDialog"));
        Assert.Equal("Moon Bud", game.TextOf("ChainUnlockedDialog/TextGoods"));
        game.Tap("ChainUnlockedDialog");
        Assert.Equal(AreaState.Unactivated, game.StateOf(201));
        Assert.False(game.IsShown("TaskPopup"));

        game.RestartOnMurmur();
        game.PanTo("KeyItem");
        Assert.True(game.IsShown("KeyItem/ArrowPopup"));
        game.Tap("KeyItem");
        game.Until(() => game.IsShown("TaskPopup"));
        Assert.Equal(AreaState.Activated, game.StateOf(2102));
        Assert.False(game.IsShown("KeyItem"));

        game.MergeThree(Murmur.MoonShoot);
        game.CloseWindows();
        game.Until(() => game.FindAll("OuterFogLockedPopup").Count == 7);
        game.RestartOnMurmur();
        Assert.Equal([AreaState.Activated, AreaState.Activated, AreaState.Unactivated], new[] { 201, 2102, 2103 }.Select(game.StateOf));
        Assert.Empty(game.State.Scene.ViceIsland.StarBubbles);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_outer_area_whose_item_is_known_opens_when_the_camera_has_reached_it(bool isPrizeClaimed)
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.TravelTo(2);
        game.MergeThree(Murmur.MoonShoot);
        if (isPrizeClaimed)
            game.Module<PhotoAlbumModule>().SetState(Murmur.MoonBud, (int)PhotoAlbumModule.State.Received);
        game.Seconds(3);
        int clouds = game.FindAll("OuterFogLockedPopup").Count;
        game.Given.Exp(60);
        game.Until(game.IsOpen<MysteryLevelUpDialog>);
        game.Seconds(2);
        Assert.Equal((AreaState.Activated, clouds), (game.StateOf(201), game.FindAll("OuterFogLockedPopup").Count));
        game.CloseWindows();
        game.Until(() => game.FindAll("OuterFogLockedPopup").Count == clouds - 1);
        game.Seconds(3);
        Assert.True(game.CanTap("KeyItem"));
    }

    [Fact]
    public void Keys_fly_one_at_a_time_survive_a_journey_in_flight_and_vanish_when_no_area_is_left()
    {
        using var game = new WholeGame(Murmur.Reachable);
        var saved = new ViceIsland { StarBubbleIndex = 2 };
        foreach (uint index in new[] { 5, 7 })
            saved.StarBubbles[index] = new()
            {
                Index = index,
                PosX = -1700 + 100 * index,
                PosY = -700,
            };
        game.ArriveWith(saved);
        var keys = game.Module<KeyModule>();
        Assert.Equal(7ul, keys.GetKeyIndex());

        game.Tap("KeyItem");
        game.Given.OnIsland(SceneDef.MainSceneId);
        game.Given.OnMurmurIsle();
        Assert.Equal((2, AreaState.Unactivated), (keys.GetAllKeys().Count, game.StateOf(2102)));

        var points = game.FindAll("KeyItem").ConvertAll(game.PointOf);
        points.ForEach(game.World.Input.Tap);
        game.Seconds(3);
        Assert.Equal((1, AreaState.Activated, AreaState.Unactivated), (keys.GetAllKeys().Count, game.StateOf(2102), game.StateOf(2103)));
        Assert.False(game.IsShown("KeyItem/ArrowPopup"));

        game.Given.OpenAreas(Enumerable.Range(2103, 7));
        game.PanTo("KeyItem");
        game.Tap("KeyItem");
        game.Until(() => keys.GetAllKeys().Count == 0 && !game.IsShown("KeyItem"));
    }

    [Fact]
    public void An_area_whose_key_was_never_made_has_it_at_the_next_visit()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.OnMurmurIsle();
        while (game.StateOf(201) == AreaState.Locked)
            game.Given.Exp(20);
        game.CloseWindows();
        var keys = game.Module<KeyModule>();
        keys.RemoveKey(Assert.Single(keys.GetAllKeys()).Index); // as when the area opened while the island was loading
        game.RestartOnMurmur();
        Assert.Single(game.Module<KeyModule>().GetAllKeys());
        Assert.True(game.Find("KeyItem") != null);
    }

    [Fact]
    public void A_key_that_its_area_refuses_is_kept()
    {
        using var game = new WholeGame(Murmur.Reachable.WithRows<FogConf_Fog_Record>(row => row.Area == 2102, row => row.LevelLimit = 9));
        game.Given.OnMurmurIsle();
        game.Module<KeyModule>().CreateKey(new(-900, -700, 0));
        game.Tap("KeyItem");
        game.Seconds(3);
        game.PanTo("KeyItem");
        Assert.True(game.CanTap("KeyItem"));
        Assert.Single(game.State.Scene.ViceIsland.StarBubbles);
    }

    [Fact]
    public void A_key_that_is_let_go_over_the_sea_comes_back_within_reach_also_after_a_restart()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.OnMurmurIsle();
        game.Module<KeyModule>().CreateKey(new(-900, -700, 0));
        game.World.Input.Press(game.PointOf("KeyItem"));
        game.World.Input.Move(new Vector2(600, 2));
        game.Seconds(6);
        game.World.Input.Release(new Vector2(600, 2));
        game.Seconds(1);
        var place = game.Find("KeyItem")!.Transform.LocalPosition;
        Assert.InRange(place.Y, -1600, -1400);

        game.RestartOnMurmur();
        Assert.InRange(Vector3.Distance(place, game.Find("KeyItem")!.Transform.LocalPosition), 0, 1);
    }

    [Fact]
    public void The_page_shows_the_tea_and_the_worker_that_a_felling_takes_from_this_island_alone()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.Has(ResourceType.Power, 7);
        game.TravelTo(2);
        game.Given.Has(ResourceType.Power, 50);
        game.Tap(game.Given.Item(MistWillow, Murmur.Row[0]));
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Seconds(1);
        Assert.Equal(("47/102", "0/1"), (game.TextOf("ResourcesPower/Number"), game.TextOf("ResourcesWorker/Number")));
        game.TravelTo(1);
        Assert.Equal(7, game.Island.CurrentPower);
    }

    [Fact]
    public void Without_tea_the_player_is_told_to_wait_since_the_island_has_no_tea_shop()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.OnMurmurIsle();
        game.Given.Has(ResourceType.Power, 0);
        game.Tap(game.Given.Item(MistWillow, Murmur.Row[0]));
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Until(() => game.Reads("comes back by itself"));
        Assert.Empty(game.Windows);
        Assert.False(game.IsShown("ResourcesPower/Add"));
    }

    [Fact]
    public void The_shovel_cannot_be_taken_again_while_it_digs()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.OnMurmurIsle();
        var shoots = game.Given.Items(Murmur.MoonShoot, Murmur.Row[0], Murmur.Row[2]);
        var shovel = game.PointOf("ButtonShovel");
        game.Drag("ButtonShovel", shoots[0].Location);
        game.Tap("ButtonGreen");
        game.Seconds(.5);
        game.Drag(shovel, game.PointOf(shoots[1].Location));
        game.Seconds(.3);
        Assert.Empty(game.Windows);
    }

    [Fact]
    public void A_parcel_opened_at_home_is_announced_and_arrives_once()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Tap(game.Given.Item(MoonlitParcel));
        game.Tap("BoxOpenDialog/ButtonGreen");
        game.Seconds(3);
        int sent = game.Module<BubbleModule>().GetBubbleDataBySceneId(2).Single().GoodsDrop.GetDropCount();
        game.Restart();
        game.Tap("ButtonGoTo");
        game.Until(() => game.IsShown("TravelItem2/ImageCondition2"));
        game.Tap("TravelDialog/ButtonClose");

        game.TravelTo(2);
        int items = game.Items.Count;
        game.Tap("Bubble");
        game.Until(() => game.Items.Count == items + sent);
        game.RestartOnMurmur();
        Assert.Equal(items + sent, game.Items.Count);
        Assert.False(game.IsShown("Bubble"));
    }

    [Fact]
    public void The_Moon_Garden_is_the_finale_of_this_island_alone()
    {
        using var game = new WholeGame(
            new()
            {
                Level = 6,
                Lessons = true,
                Saved = state =>
                {
                    Given.LessonsDone(state);
                    Given.TasksDone(state);
                },
            }
        );
        game.TravelTo(2);
        Assert.False(game.Module<SceneFinallyModule>().GetSceneFinally());
        game.MergeThree(LilyPavilion);
        for (int taps = 0; taps < 8 && !game.Try(() => game.Reads("A whole garden"), 3); taps++)
            game.Tap(game.Windows[^1] == "MysteryLevelUpDialog" ? "MysteryLevelUpDialog" : "ChainUnlockedDialog");
        Assert.True(game.Reads("A whole garden"));

        game.Restart();
        Assert.False(game.Module<SceneFinallyModule>().GetSceneFinally());
        game.TravelTo(2);
        Assert.True(game.Module<SceneFinallyModule>().GetSceneFinally());
    }
}
