using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Tests.Game.Scenes;

public class OpeningTests
{
    [Theory]
    [InlineData(SceneDef.MainSceneId)]
    [InlineData(SceneDef.MysterySceneId)]
    [InlineData(SceneDef.PirateIslandId)]
    public void An_island_shows_what_lies_on_it_and_tells_how_far_it_is(int sceneId)
    {
        var heard = new List<LoadingContext>();
        using var island = new TestIsland(
            sceneId: sceneId,
            arrange: () =>
                GameEvents.Dispatcher.AddEventListener(e => heard.Add((LoadingContext)e.GetContext()!), (int)EventIdDef.UILoadingChange)
        );
        island.AssertAgreement();
        int items = heard[1].LoadingCount; // on the main island more appear as soon as the player is there
        Assert.InRange(items, 1, island.Items.Count());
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
    public void Nothing_is_left_of_a_closed_island()
    {
        using var island = new TestIsland();
        island.Board.Recycle();
        Assert.Null(HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Object));
        GameEvents.Dispatch(EventIdDef.GoodsViewAdd, new GoodsViewAddContext(0, island.Goods.GetAllGoods(), false, false, 0)); // nobody hears it
        island.Loop.Seconds(1);
    }

    [Fact]
    public void Fog_that_was_thin_before_delays_nobody()
    {
        double opened = 0;
        var saved = IslandGame.NewIsland(SceneDef.MainSceneId);
        saved.AreaList.Add([new() { Id = 101, State = (int)AreaState.Activated }, new() { Id = 102, State = (int)AreaState.Unactivated }]);
        using var island = new TestIsland(
            saved,
            arrange: () =>
                GameEvents.Dispatcher.AddEventListener(_ => opened = GameLoop.Current.Clock.Time, (int)EventIdDef.UILoadingChange)
        );
        Assert.InRange(opened, .01, .9);
        Assert.Single(island.Popups("KeyPopup"));
    }
}
