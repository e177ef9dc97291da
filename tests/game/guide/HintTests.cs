using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.GuideConf;

namespace Tests.Game.Guide;

/// <summary>The help outside of lessons: arrows over items and at buttons, and items that come with tasks.</summary>
public sealed class HintTests
{
    [Fact]
    public void Arrows_over_items_stay_until_their_area_opens()
    {
        using var game = new WholeGame(Pupil.Before());
        game.Given.EmptyBoard();
        game.Given.Item(GoodsIds.DriftwoodChest, Given.Row[0]);
        game.Given.Item(GoodsIds.EmberStick, Given.Row[2]);
        var tree = game.Given.Item(GoodsIds.BirchTree, Given.Row[4]);
        int Arrows()
        {
            GameEvents.Dispatch(EventIdDef.FogUpdate);
            game.Seconds(.5);
            return game.FindAll("GuideTipsPopup/Image").Count;
        }
        Assert.Equal(3, Arrows());

        game.Tap(tree);
        Assert.Equal(2, Arrows()); // the tree shows its own popup now
        game.Module<AreaModule>().GetArea(102)!.State = AreaState.Activated;
        Assert.Equal(1, Arrows());
        game.Module<AreaModule>().GetArea(103)!.State = AreaState.Activated;
        Assert.Equal(0, Arrows());
    }

    [Fact]
    public void Each_tree_has_an_arrow_until_it_is_being_felled()
    {
        using var game = new WholeGame(Pupil.Before());
        game.Given.EmptyBoard();
        var first = game.Given.Item(GoodsIds.BirchTree, Given.Row[0]);
        game.Given.Items(GoodsIds.BirchTree, Given.Row[2], Given.Row[4]);
        game.Seconds(1);
        Assert.Equal(3, game.FindAll("GuideTipsPopup/Image").Count);

        game.Tap(first);
        game.Tap("ButtonFelling");
        GameEvents.Dispatch(EventIdDef.FogUpdate);
        game.Seconds(1);
        Assert.Equal(2, game.FindAll("GuideTipsPopup/Image").Count);
    }

    [Fact]
    public void Arrows_lead_to_the_free_tea_and_the_next_time_to_the_scratch_card()
    {
        using var game = new WholeGame(WithoutTips);
        Assert.False(game.Module<GuideTipsArrowModule>().PhysicalAddButtonActive());
        game.Given.Has(ResourceType.Power, 0);
        game.Tap(game.ItemsOf(GoodsIds.BirchTree)[0]);
        game.Until(() => game.IsShown("ResourcesPower/GuideTipsArrow"));
        game.Seconds(1);
        game.SavePicture("guide/tea-arrow");

        game.Restart();
        game.Until(() => game.IsShown("ResourcesPower/GuideTipsArrow"));
        GameEvents.Dispatch(EventIdDef.ShowGuideArrowTips, (int)GuideTipsId.FirstPhysicalNoEnough);
        game.Seconds(4);
        Assert.Single(game.FindAll("GuideTipsArrow"));

        FollowArrowsIntoTheShop(game, "guide/free-tea-arrow");
        game.Tap("ManualShopPanel/ReceiveButton");
        game.Seconds(3);
        game.Restart();
        game.Given.Has(ResourceType.Power, 0);
        game.Tap(game.ItemsOf(GoodsIds.BirchTree)[0]);
        game.Until(() => game.IsShown("ResourcesPower/GuideTipsArrow"));
        game.Until(() => game.IsShown("ResourcesPower/Add/Badge"));
        game.Tap(Pupil.Middle with { Y = 30 }); // closes the tree's popup
        FollowArrowsIntoTheShop(game, "guide/scratch-card-arrow");
        Assert.Equal([2, 2, 2, 2], game.State.ArrowIds.Values);
    }

    [Theory]
    [InlineData(3, false)] // too early to hire
    [InlineData(4, true)]
    [InlineData(6, false)] // can travel already
    public void An_arrow_points_at_the_workers_when_none_is_free(int level, bool isShown)
    {
        using var game = new WholeGame(WithoutTips with { Level = level });
        game.Given.EmptyBoard();
        foreach (var oak in game.Given.Items(GoodsIds.OldOak, Given.Row[0], Given.Row[4]))
        {
            game.Tap(oak);
            game.Tap("ButtonFelling");
            game.Seconds(.5);
        }
        Assert.Equal(isShown, game.Try(() => game.IsShown("ResourcesWorker/GuideTipsArrow"), 1));
        if (!isShown)
            return;
        game.Tap("ResourcesWorker/PanelAdd");
        Assert.False(game.IsShown("GuideTipsArrow"));
    }

    [Fact]
    public void A_tip_of_the_other_kind_is_a_panel()
    {
        using var game = new WholeGame(WithoutTips.WithRows<GuideConf_GuideArrowTips_Record>(row => row.Id == 1, row => row.TipsType = 2));
        game.Module<GuideTipsArrowModule>().OnResponseTime(GuideTipsResponseTime.PhysicalNoEnough);
        game.Until(() => game.IsShown("ResourcesPower/GuideTipsPanel"));
        game.Seconds(1);
        game.SavePicture("guide/tip-panel");
        game.Tap("ResourcesPower/PanelAdd");
        game.Until(() => !game.IsShown("GuideTipsPanel"));
    }

    [Fact]
    public void Each_task_drops_its_own_item_once()
    {
        using var game = new WholeGame(Pupil.Before());
        game.Given.EmptyBoard();
        game.Given.Item(GoodsIds.BirchTree, Given.Row[0]); // seeds and driftwood may be used up when these tasks come
        GameEvents.Dispatch(EventIdDef.AfterEnterScene, SceneDef.MainSceneId);
        foreach (var (taskId, goodsId) in ((int, int)[])[(10006, GoodsIds.WanderingTinker), (10005, GoodsIds.SeedPouch)])
        {
            GameEvents.Dispatch(EventIdDef.GetNewMainTask, new List<int> { taskId });
            game.Seconds(2);
            game.DismissWindow();
            Assert.Single(game.ItemsOf(goodsId));
        }
        game.KillAndRestart();
        Assert.Single(game.ItemsOf(GoodsIds.SeedPouch));
    }

    [Fact]
    public void The_item_of_a_task_waits_in_a_bubble_when_its_neighbour_has_been_felled()
    {
        using var game = new WholeGame(Pupil.Before());
        game.Given.EmptyBoard();
        GameEvents.Dispatch(EventIdDef.AfterEnterScene, SceneDef.MainSceneId);
        GameEvents.Dispatch(EventIdDef.GetNewMainTask, new List<int> { 10004 });
        game.Seconds(2);
        game.DismissWindow();
        game.KillAndRestart();
        var gift = Assert.Single(game.Module<BubbleModule>().GetAllBubbleData());
        Assert.Equal([GoodsIds.DriftwoodChest], gift.GoodsDrop.GetGoodsDropIds());
    }

    private static void FollowArrowsIntoTheShop(WholeGame game, string picture)
    {
        game.Tap("ResourcesPower/PanelAdd");
        game.Until(() => game.IsShown("ManualShopPanel/ReceiveButton/GuideTipsArrow"));
        game.Seconds(1);
        game.SavePicture(picture);
        game.Until(() => !game.IsShown("GuideTipsArrow"), 3);
    }

    private static GameOptions WithoutTips => new() { Saved = state => state.ArrowIds.Clear() };
}
