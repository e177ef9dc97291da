using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Album;
using Tests.Game.Activities;
using Tests.Game.Mystery;
using XlsxConvert.Auto.HandbookConf;
using State = Hotfix.Game.Modules.PhotoAlbumModule.State;

namespace Tests.Game.Album;

public sealed class AlbumTests
{
    private const string Present = "PhotoAlbumDialog/EFF_TuJianJiangLi";
    private const int Islanders = 0,
        Buildings = 1;

    private static readonly GameOptions _options = new() { Level = 3, Saved = Given.TasksDone };

    [Fact]
    public void A_find_pays_once_even_when_the_album_closes_at_once()
    {
        using var game = new WholeGame(_options);
        var album = game.Module<PhotoAlbumModule>();
        Assert.True(album.HasState(GoodsIds.LooseBrick, State.Available));
        Assert.False(album.IsMet(GoodsIds.HoneyQuarry)); // under fog
        int gold = game.Player.Gold;
        Open(game, Buildings);
        game.SavePicture("album/new");
        game.DoubleTap(MiddleOf(game, game.Find(Present)!));
        game.Seconds(2.5);
        game.SavePicture("album/claimed");
        Assert.Equal(gold + 5, game.Player.Gold);
        game.Tap(MiddleOf(game, game.Find(Present)!));
        game.Restart();
        Assert.Equal(gold + 15, game.Player.Gold);
        Assert.True(game.Module<PhotoAlbumModule>().HasState(GoodsIds.BrickStack, State.Received));
        Assert.True(game.Module<PhotoAlbumModule>().HasState(GoodsIds.DriftwoodPile, State.Available));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_lies_in_an_area_is_found_even_if_the_player_leaves_while_its_fog_lifts(bool closesGame)
    {
        using var game = new WholeGame(_options);
        game.Given.Has(ResourceType.Key, 1);
        Assert.True(game.Module<AreaModule>().ActiveArea(102));
        if (closesGame)
            game.Restart();
        else
        {
            game.Given.OnMurmurIsle();
            game.Given.OnIsland(SceneDef.MainSceneId);
        }
        Assert.True(game.Module<PhotoAlbumModule>().IsMet(GoodsIds.RopeCoil));
    }

    [Fact]
    public void Every_tab_shows_all_its_chains()
    {
        using var game = new WholeGame(_options);
        var album = game.Module<PhotoAlbumModule>();
        foreach (int goodsId in album.GetHandBookInfos().SelectMany(entry => album.GetGoodsList(entry.Id).Take(4)))
            album.SetState(goodsId, (int)State.Received);
        Open(game, Islanders);
        game.SavePicture("album/tab-0");
        foreach (var (tab, entries) in album.GetOpenTabInfo().Values.Index().Skip(1).ToList())
        {
            game.Tap(game.FindAll("TabButtonItem/Button")[tab]);
            game.Seconds(.3);
            game.SavePicture($"album/tab-{tab}");
            Assert.Equal(entries.Count, game.FindAll("PhotoGoodsList").Count);
            Assert.InRange(game.FindAll("PhotoGoodsList/ItemIcon").Count, 3, 24); // only visible photos have views
        }
    }

    [Fact]
    public void The_open_tab_leads_from_reward_to_reward()
    {
        using var game = new WholeGame(_options);
        var album = game.Module<PhotoAlbumModule>();
        foreach (int goodsId in album.GetGoodsStateBySceneId(1).Keys)
            album.SetState(goodsId, (int)State.Received);
        game.Given.Item(GoodsIds.SeaGlass);
        album.SetState(GoodsIds.TheGreatLamp, (int)State.Available);
        Open(game, Buildings);
        foreach (string chain in new[] { "Beacon Glass", "The Great Lamp", "Beacon Glass" })
        {
            game.SavePicture($"album/jump-{chain}");
            Assert.Contains(game.FindAll("PhotoGoodsList"), list => game.TextsOf(list)[0] == chain && game.TextsOf(list).Count > 1);
            Assert.True(game.IsShown(Present));
            game.Tap(game.FindAll("TabButtonItem/Button")[Buildings]);
            game.Seconds(.7);
        }
    }

    [Fact]
    public void An_islander_is_a_riddle_until_all_her_keepsakes_are_claimed()
    {
        using var game = new WholeGame(_options);
        foreach (int goodsId in new[] { GoodsIds.GardenGlove, GoodsIds.StrawHat, GoodsIds.Tansy, 1173001 })
            game.Given.Item(goodsId);
        game.Restart();
        Open(game, Islanders);
        Assert.Equal("Whose keepsakes are these?", game.TextOf("CharacterInfo/TextName"));
        Assert.Single(game.FindAll("ImageRedPoint"));
        for (int i = 0; i < 3; i++)
        {
            game.SavePicture($"album/islander-{i}");
            game.Tap(MiddleOf(game, game.Find(Present)!));
            game.Seconds(1);
        }
        Assert.Equal("Tansy", game.TextOf("CharacterInfo/TextName"));
        game.Tap(game.FindAll("TabButtonItem/Button")[Islanders]);
        game.Seconds(.5);
        game.SavePicture("album/islander-four");
        Assert.True(game.IsShown(Present));
        game.Tap(game.FindAll("CharacterScrollView/Image").MaxBy(stamp => stamp.Transform.Position.X)!);
        game.Seconds(.5);
        game.SavePicture("album/islander-unknown");
        Assert.True(game.IsShown("CharacterInfo/ImageQuestion"));
    }

    [Fact]
    public void An_islander_who_came_without_his_first_keepsake_still_completes_his_page()
    {
        using var game = new WholeGame(_options);
        var album = game.Module<PhotoAlbumModule>();
        game.Given.Item(GoodsIds.Marn);
        Assert.All(album.FindGoodsIdList(GoodsIds.Marn)!, goodsId => Assert.True(album.IsMet(goodsId)));
    }

    [Fact]
    public void An_older_state_of_another_island_does_not_bring_a_reward_back()
    {
        using var game = new WholeGame(_options with { Level = 6 });
        game.Given.OnMurmurIsle();
        game.Given.Item(GoodsIds.MoonBulb);
        game.Given.Item(2201002);
        Open(game, 0);
        game.SavePicture("album/night");
        Assert.Equal("Night Album", game.TextOf("ImageTitle"));
        game.Restart(saved: state => state.Scene.Handbook[GoodsIds.MoonBulb] = true);
        game.Given.OnMurmurIsle();
        var album = game.Module<PhotoAlbumModule>();
        Assert.True(album.HasState(GoodsIds.MoonBulb, State.Received));
        Assert.True(album.HasState(2201002, State.Available));
    }

    [Fact]
    public void Finds_of_a_festival_island_wait_at_home_when_it_has_closed()
    {
        using var game = new WholeGame(FestivalPlay.With(FestivalPlay.WindFestival, level: 8));
        game.Given.OnIsland(SceneDef.ActivitySceneIdMin, FestivalPlay.WindFestival);
        game.Restart(TimeSpan.FromDays(8));
        game.Given.WindowsClosed();
        Open(game, Buildings);
        game.Find("PhotoAlbumDialog/PanelContainer")!.GetComponent<ScrollRect>()!.NormalizedPosition = default;
        game.Seconds(.5);
        game.SavePicture("album/kites");
        Assert.Equal("Kite Scrap", game.TextsOf(game.FindAll("PhotoGoodsList")[^1])[^1]); // nobody can find the others now
    }

    [Fact]
    public void The_oil_on_Lamp_Hill_makes_its_barrel()
    {
        using var game = new WholeGame(_options);
        game.Given.OpenAreas(1012);
        game.Drag(new Cell(8, -1), new Cell(9, -1));
        game.Seconds(1);
        Assert.True(game.Module<PhotoAlbumModule>().IsMet(1162002));
    }

    [Fact]
    public void A_long_press_shows_the_chain_of_an_item()
    {
        using var game = new WholeGame(_options);
        game.Hold(game.ItemsOf(GoodsIds.BrickStack)[0].Location, 1.5);
        game.Seconds(.5);
        game.SavePicture("album/strip");
        Assert.Equal(9, game.FindAll("PhotoGoodsInfoDialog/ItemIcon").Count);
        Assert.Single(game.FindAll("PhotoGoodsInfoDialog/Effect"));
        game.Tap(new System.Numerics.Vector2(667, 100));
        Assert.False(game.IsOpen<PhotoGoodsInfoDialog>());
    }

    [Fact]
    public void The_chain_stays_closed_when_the_item_is_dragged_away_while_it_loads()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.OnMurmurIsle(); // the main island has loaded the window in advance
        game.Given.Item(Murmur.MoonShoot, Murmur.Row[0]);
        game.World.Input.Press(game.Reach(Murmur.Row[0]));
        game.Until(() => HotfixApp.Instance().GetUIManager().IsWaiting);
        var to = game.PointOf(Murmur.Row[1]);
        game.World.Input.Move(to);
        game.Seconds(1);
        game.World.Input.Release(to);
        game.Seconds(1);
        Assert.False(game.IsOpen<PhotoGoodsInfoDialog>());
        game.Hold(Murmur.Row[1], 1.5);
        Assert.True(game.IsOpen<PhotoGoodsInfoDialog>());
    }

    [Fact]
    public void Faulty_items_of_a_chain_are_left_out()
    {
        using var game = new WholeGame(
            _options.WithRows<HandbookConf_Handbook_Record>(
                row => row.Id == 7,
                row => row.Prop = "1101001_5|1101002|1101003_x|y_1|1101004_4e1"
            )
        );
        game.ExpectError("PhotoAlbumModule cannot");
        var album = game.Module<PhotoAlbumModule>();
        Assert.Equal([GoodsIds.LooseBrick, GoodsIds.GardenShed], album.GetGoodsId(7));
        Assert.Equal((3, 40), (game.Errors.Count, album.GetAwardCount(GoodsIds.GardenShed)));
    }

    private static void Open(WholeGame game, int tab)
    {
        game.Tap("ButtonCollection");
        game.Seconds(.5);
        if (tab > 0)
            game.Tap(game.FindAll("TabButtonItem/Button")[tab]);
        game.Seconds(.8);
    }

    /// <summary>The photo that lies under a present.</summary>
    private static System.Numerics.Vector2 MiddleOf(WholeGame game, SceneObject present) =>
        game.PointOf(present.Transform.Parent!.Parent!.Object.Find("ItemIcon/ImageBG")!);
}
