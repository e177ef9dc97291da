using System.Numerics;
using Game;
using Game.Constant;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;

namespace Tests.Game.Board;

/// <summary>Touch and mouse input on the board.</summary>
public sealed class TouchTests : BeachTests
{
    private const double Frame = 1 / 60.0;

    private EventRecorder _events = null!;

    private void Begin()
    {
        LookAt(-5, -1);
        _events = new();
    }

    /// <summary>The drag and click events raised so far.</summary>
    private List<SysEventIdDef> Raised => [.. _events.Select(e => (SysEventIdDef)e.Id).Where(Enum.IsDefined)];

    private BoardMovement Ground => Beach.Board!.BoardMovement;
    private static GoodsModule Rules => HotfixApp.GetModule<GoodsModule>();
    private static Camera Camera => GameApp.Instance().SceneCamera!;
    private static HeadlessInput Input => (HeadlessInput)GameLoop.Current.Services.Input;

    private void LookAt(int x, int y)
    {
        Ground.SetEndCameraPoint(
            SceneObject.FindByPath("Board/GoodsLayer")!.Transform.ToWorld(new(TilesUtils.GetTileCenter(new(x, y)), 0)),
            8
        );
        Beach.Seconds(3);
    }

    private GoodsView Put(int goodsId, int x, int y) => Beach.Given.ViewOf(Rules.CreateGoodsEntity(goodsId, new(x, y))!);

    private Vector2 OnScreen(GoodsView item, int x, int y) =>
        Camera.WorldToScreen(item.Transform.Parent!.ToWorld(new(TilesUtils.GetTileCenter(new(x, y)), 0)));

    private void Drag(Vector2 from, Vector2 to, bool release = true)
    {
        Input.Press(from);
        for (int i = 1; i <= 10; i++)
        {
            Input.Move(Vector2.Lerp(from, to, i / 10f));
            Beach.Seconds(Frame);
        }
        if (release)
            Input.Release(to);
        Beach.Seconds(Frame);
    }

    private static Vector2 Place(GoodsView item) => new(item.Transform.LocalPosition.X, item.Transform.LocalPosition.Y);

    [Fact]
    public void An_item_follows_the_finger_and_settles_in_the_cell_below_it()
    {
        Begin();
        var item = Put(TestBoard.Brick, -5, -2);
        _events.Clear();
        var entity = item.Entity;
        Drag(OnScreen(item, -5, -2), OnScreen(item, -5, 1), release: false);
        Assert.Equal(0, Vector2.Distance(TilesUtils.GetTileOrigin(new(-5, 1)), Place(item)), .01f);
        Input.Release(OnScreen(item, -5, 1));
        Beach.Seconds(1);
        Assert.Equal((new Cell(-5, 1), TilesUtils.GetTileOrigin(new(-5, 1))), (entity.Location, Place(item)));
        Assert.Equal(SysEventIdDef.GoodsMovingBegin, Raised[0]);
        Assert.Equal([SysEventIdDef.GoodsMovingEnd, SysEventIdDef.BoardChangeSpeed, SysEventIdDef.GoodsMovingComplete], Raised[^3..]);
    }

    [Fact]
    public void Where_it_may_not_lie_it_glides_back()
    {
        Begin();
        var item = Put(TestBoard.Brick, -5, -2);
        _events.Clear();
        Drag(OnScreen(item, -5, -2), OnScreen(item, -2, -2));
        Assert.NotEqual(TilesUtils.GetTileOrigin(new(-5, -2)), Place(item));
        Beach.Seconds(1);
        Assert.Equal((new Cell(-5, -2), TilesUtils.GetTileOrigin(new(-5, -2))), (item.Entity.Location, Place(item)));
    }

    [Fact]
    public void A_tap_is_no_drag()
    {
        Begin();
        var item = Put(TestBoard.Brick, -5, -2);
        _events.Clear();
        Input.Tap(OnScreen(item, -5, -2));
        Beach.Seconds(1);
        Assert.Equal([SysEventIdDef.GoodsClick], Raised.Where(eventId => eventId != SysEventIdDef.GoodsMovingComplete));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_drag_on_the_ground_or_on_something_fixed_moves_the_board(bool onItem)
    {
        Begin();
        const int rock = 1161001;
        var item = Put(rock, -7, -2);
        var from = onItem ? OnScreen(item, -7, -2) : OnScreen(item, -5, 1);
        var touched = Camera.ScreenToWorld(from);
        Drag(from, from + new Vector2(120, 90), release: false);
        Beach.Seconds(2);
        Assert.Equal(0, Vector3.Distance(touched, Camera.ScreenToWorld(from + new Vector2(120, 90))), .01f);
        Assert.Equal(TilesUtils.GetTileOrigin(new(-7, -2)), Place(item));
    }

    [Fact]
    public void A_bramble_is_not_pushed_away_from_what_it_has_caught()
    {
        var bramble = Beach.Given.Item(GoodsIds.FogBramble, Given.Row[0]);
        Beach.Drag(Beach.Given.Item(GoodsIds.LooseBrick, Given.Row[3]), Given.Row[0]);
        Beach.Seconds(1);
        Assert.Equal(Given.Row[0], bramble.Location);
    }

    [Fact]
    public void The_wheel_also_zooms_over_a_popup_on_the_board()
    {
        Beach.Tap(Beach.Given.Item(GoodsIds.BirchTree, Given.Row[0]));
        float before = Beach.Loop.Stage.WorldCamera!.Size;
        Beach.Scroll("FellingTreePopup/ButtonFelling", -4);
        Assert.True(Beach.Loop.Stage.WorldCamera!.Size > before);
    }

    [Fact]
    public void The_wheel_zooms_to_the_pointer_and_the_view_never_leaves_the_board()
    {
        Begin();
        var pointer = new Vector2(400, 300);
        var below = Camera.ScreenToWorld(pointer);
        Input.Wheel(pointer, -10);
        Beach.Seconds(2 * Frame);
        Assert.Equal(8.5f, Camera.Size);
        Assert.Equal(0, Vector3.Distance(below, Camera.ScreenToWorld(pointer)), .01f);
        Input.Wheel(pointer, -100);
        Beach.Seconds(Frame);
        Ground.SetEndCameraPoint(new(1000, 1000, 0), 8);
        Beach.Seconds(3);
        var corner = Camera.ScreenToWorld(new(ScreenSize.Width, ScreenSize.Height));
        Assert.Equal((9.5f, 40.5f, 16.5f), (Camera.Size, MathF.Round(corner.X, 2), MathF.Round(corner.Y, 2)));
    }

    [Fact]
    public void An_item_held_at_the_edge_takes_the_board_along()
    {
        Begin();
        var item = Put(TestBoard.Brick, -5, -2);
        _events.Clear();
        var start = Camera.Transform.Position;
        var edge = new Vector2(ScreenSize.Width - 10, OnScreen(item, -5, -2).Y);
        Drag(OnScreen(item, -5, -2), edge, release: false);
        Beach.Seconds(1.5); // it waits for half a second
        var camera = Camera.Transform.Position;
        Assert.InRange(camera.X - start.X, 5, 7);
        Input.Release(edge);
        Beach.Seconds(1);
        Assert.Equal(camera.X, Camera.Transform.Position.X, .2f);
    }
}
