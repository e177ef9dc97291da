using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Permanent;

namespace Tests.Game.Scenes;

public class OpeningTests
{
    [Theory]
    [InlineData(SceneDef.MainSceneId, "MainHomePage")]
    [InlineData(SceneDef.MysterySceneId, "MysteryHomePage")]
    [InlineData(SceneDef.PirateIslandId, "ActivityHomePage")]
    public void An_island_shows_what_lies_on_it_under_its_page_and_tells_how_far_it_is(int sceneId, string page)
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        var events = new EventRecorder();
        game.Play();
        if (sceneId != SceneDef.MainSceneId)
        {
            events.Clear();
            game.Await(game.Module<SceneSwitchModule>().ChangeScene(sceneId, 0));
            game.Until(() => game.IsShown(page));
            game.UntilIsland();
        }
        Assert.True(game.IsShown(page));
        var heard = events.Of<LoadingContext>(EventIdDef.UILoadingChange).SkipWhile(step => step.Type != LoadingType.Effects).ToList();
        int items = heard[1].LoadingCount; // on the main island more appear as soon as the player is there
        Assert.InRange(items, 1, game.Items.Count);
        Assert.Equal(
            [
                new(LoadingType.Effects, 0, 0),
                .. Enumerable.Range(1, items).Select(i => new LoadingContext(LoadingType.Goods, items, i)),
                new(LoadingType.Fog, 0, 0),
                new(LoadingType.Finish, 0, 0),
            ],
            heard
        );
    }

    [Fact]
    public void What_a_barrel_spills_while_the_island_loads_is_shown()
    {
        using var game = new WholeGame();
        game.Given.EmptyBoard();
        game.Goods.AddSingleGoodsButNoView(GoodsIds.LuckyBarrel, Given.Row[1]); // as if the game had been closed before it appeared
        game.Restart();
        game.Seconds(1);
        Assert.True(game.Items.Count(item => item.Interactive()) > 1);
        Assert.Equal(game.Items.Count, game.ItemViews.Count);
    }

    [Fact]
    public void An_area_that_opens_while_the_island_loads_has_no_fog()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        GameEvents.Dispatcher.AddEventListener(
            e =>
            {
                if (e.GetContext() is not LoadingContext { Type: LoadingType.Finish })
                    return;
                game.Module<SceneModule>().AddSceneResources(ResourceType.Key, 1, 0, null, sendEvent: true);
                game.Module<AreaModule>().ActiveArea(102);
            },
            (int)EventIdDef.UILoadingChange
        );
        game.Play();
        game.Seconds(3);
        Assert.Equal(AreaState.Activated, game.Module<AreaModule>().GetArea(102)!.State);
        Assert.False(game.IsShown("Fog-102/Fog"));
    }

    [Fact]
    public void Two_requests_in_one_frame_leave_one_arrow()
    {
        using var game = new WholeGame();
        GameEvents.Dispatch(EventIdDef.PointToSceneNextAreaArrow);
        GameEvents.Dispatch(EventIdDef.PointToSceneNextAreaArrow);
        game.Seconds(1);
        Assert.Single(game.FindAll("UIObject/Arrow"));
    }

    [Fact]
    public void Nothing_is_left_of_a_closed_island()
    {
        using var game = new WholeGame();
        game.Board!.Recycle();
        Assert.Null(HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Object));
        GameEvents.Dispatch(EventIdDef.GoodsViewAdd, new GoodsViewAddContext(0, game.Goods.GetAllGoods(), false, false, 0)); // the closed scene must not receive it
        game.Seconds(1);
        game.Kill();
    }

    [Fact]
    public void Fog_that_was_thin_before_delays_nobody()
    {
        using var game = new WholeGame();
        game.Options = game.Options with { PressesPlay = false };
        game.Restart();
        var times = new Dictionary<LoadingType, double>();
        GameEvents.Dispatcher.AddEventListener(
            e => times[((LoadingContext)e.GetContext()!).Type] = game.Loop.Clock.Time,
            (int)EventIdDef.UILoadingChange
        );
        game.Play();
        Assert.InRange(times[LoadingType.Finish] - times[LoadingType.Effects], 0, .9);
        Assert.Single(game.FindAll("KeyPopup"));
    }
}
