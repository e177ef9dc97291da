using System.Numerics;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.Scenes.Board;

namespace Tests.Game.Goods;

public sealed class GoodsViewTests : BeachTests
{
    private const int Brick = 1101001,
        Mine = 1141001;

    [Theory]
    [InlineData(Brick, GoodsState.Normal, true, true, null, 1f)]
    [InlineData(Brick, GoodsState.Unactivated, false, true, "EFF_YunWuSuoDingZi", 0f)]
    [InlineData(Brick, GoodsState.Locked, false, false, "EFF_YunWuJSuoDingBai", 0f)]
    [InlineData(Mine, GoodsState.Locked, false, false, "EFF_YunWuJSuoDingBai", 0f)]
    public void The_state_of_an_item_shows_in_its_touches_colours_and_cloud(
        int goodsId,
        GoodsState state,
        bool isMovable,
        bool isInteractive,
        string? cloud,
        float saturation
    )
    {
        var item = Beach.Given.LooseItem(goodsId, state: state);
        int size = item.GetIntProperty(GoodsPropertyType.Size);
        var view = Beach.Given.ViewOf(item);

        Assert.Equal((isMovable, isInteractive), (view.Movable, view.Interactive));
        Assert.Equal(saturation, view.GoodsContent!.Object.GetComponent<SpriteRenderer>()!.Material!.Saturation);
        var found = Children(view).Where(child => child.Name.StartsWith("EFF_", StringComparison.Ordinal)).ToList();
        Assert.Equal(cloud is null ? [] : [cloud], found.Select(child => child.Name));
        Assert.All(
            found,
            child =>
                Assert.Equal(
                    (new Vector3(1.385f * size, 0, 0), new Vector3(size, size, 1)),
                    (child.Transform.LocalPosition, child.Transform.LocalScale)
                )
        );
    }

    [Theory]
    [InlineData(GoodsContentType.Image, 1, 1.385f, .55f)]
    [InlineData(GoodsContentType.Skeleton, 2, 2.77f, -.2f)]
    [InlineData(GoodsContentType.Empty, 1, 0, 0)]
    [InlineData((GoodsContentType)9, 3, 4.155f, .5f)] // neither is known
    public void Every_item_has_a_picture_in_its_place(GoodsContentType kind, int size, float x, float y)
    {
        var item = Beach.Given.LooseItem(Brick);
        item.SetIntProperty(GoodsPropertyType.PrefabType, (int)kind);
        item.SetIntProperty(GoodsPropertyType.Size, size);

        var place = Beach.Given.ViewOf(item).GoodsContent!.Transform.LocalPosition;

        Assert.Equal((x, y), (place.X, place.Y), (a, b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 1e-4);
    }

    [Fact]
    public void An_item_that_comes_up_does_not_answer_yet_and_one_that_goes_no_more()
    {
        var view = Beach.Given.ViewOf(Beach.Given.LooseItem(Brick), GoodsViewState.Appear);
        bool Answers()
        {
            var animation = view.GoodsContent!.Object.GetComponent<Animation>()!;
            animation.Stop();
            Beach.Await(view.Click());
            return animation.Find(GoodsDef.AnimationNameClick)!.IsPlaying;
        }

        Assert.False(Answers());
        Beach.Seconds(.75);
        Assert.True(Answers());

        view = Beach.Given.ViewOf(Beach.Given.LooseItem(Brick), GoodsViewState.Appear);
        view.PlayRemoveAnim(default);
        Beach.Seconds(.75); // the end of the appear animation must not make it tappable again
        Assert.False(Answers());
    }

    [Theory]
    [InlineData(GoodsContentType.Image, .5)]
    [InlineData(GoodsContentType.Empty, .2)] // nothing can play, so nothing may be waited for
    public void A_removed_item_says_goodbye_and_then_tells_the_board(GoodsContentType kind, double seconds)
    {
        var item = Beach.Given.LooseItem(Brick);
        item.SetIntProperty(GoodsPropertyType.PrefabType, (int)kind);
        var view = Beach.Given.ViewOf(item);
        var events = new EventRecorder();

        view.PlayRemoveAnim(default);
        Assert.False(view.Interactive);
        Beach.Seconds(seconds - .05);
        Assert.DoesNotContain(((int)SysEventIdDef.GoodsDisappear, (object?)item.EntityId), events);
        Beach.Seconds(.1);

        Assert.Equal(
            [
                ((int)EventIdDef.MergeDisappearEffect, new EffectViewEventContext(0, item.TileOrigin)),
                ((int)EventIdDef.MergeAppearEffect, new EffectViewEventContext(300, item.TileOrigin)),
                ((int)SysEventIdDef.GoodsDisappear, item.EntityId),
            ],
            events
        );
    }

    [Fact]
    public void What_is_borrowed_comes_back_however_late_it_arrives()
    {
        var views = Enumerable.Range(0, 3).Select(i => Beach.Given.ViewOf(Beach.Given.LooseItem(Brick, cell: new(i, 0)))).ToList();
        foreach (var view in views)
            for (int i = 0; i < 3; i++)
                view.PlayGlowAnim(GoodsDef.AnimationNameGlow); // a drag does not await the glow between two cells
        views[0].StopGlowAnim();
        Beach.Seconds(.5);
        Assert.Equal([0, 1, 1], views.Select(Plates));

        foreach (var view in views)
            view.StopGlowAnim();
        Assert.Equal([0, 0, 0], views.Select(Plates));
    }

    private static int Plates(GoodsView view) => Children(view).Count(child => child.Name == "GoodsBase");

    private static IEnumerable<SceneObject> Children(GoodsView view) =>
        Enumerable.Range(0, view.Transform.ChildCount).Select(i => view.Transform.GetChild(i).Object);
}
