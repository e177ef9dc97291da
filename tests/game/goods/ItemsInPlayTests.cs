using System.Numerics;
using Game.Constant;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Game.Goods;

/// <summary>Taps and drags on items of the running game.</summary>
public sealed class ItemsInPlayTests : BeachTests
{
    private const int Birch = 1132003,
        Twig = 1107001,
        Brick = 1101001,
        PennyRoll = 1181002,
        Strongbox = 1181006;

    private static readonly Cell _at = new(-6, -1),
        _beside = new(-5, 0);

    [Fact]
    public void A_tree_is_felled_round_by_round()
    {
        Beach.Given.Items(Birch, _at);
        Assert.Equal("GridSliderPopup", Shown);

        Tap(_at);
        Assert.Equal("FellingTreePopup", Shown);
        Press("PanelBG/ButtonFelling");
        Assert.Equal(("WorkerCountDownPopup", 0), (Shown, FreeWorkers));

        Beach.Seconds(9);
        Assert.Equal(("GoodsShowDropPopup", 1), (Shown, FreeWorkers));
        int drops = Item.DropItems!.GetDropCount();
        Tap(_at);
        Beach.Seconds(2);
        Assert.Equal("GridSliderPopup", Shown);
        Assert.Equal(
            (1 + drops, 2),
            (Beach.Items.Count(item => item.Interactive()), Item.GetIntProperty(GoodsPropertyType.RemainingFellingTimes))
        );

        // The rest in a hurry; after the last round something else grows here.
        for (int round = 0; round < 2; round++)
        {
            Tap(_at);
            Press("PanelBG/ButtonFelling");
            Press("ButtonFree");
            Assert.Equal("GoodsShowDropPopup", Shown);
            Press("PanelBG");
        }
        Beach.Seconds(2);
        Assert.NotEqual(Birch, Item.GoodsId);
        Assert.Empty(Shown);
        Beach.AssertHealthy();
    }

    /// <summary>What finds no room stays on the tree, and nothing of it is lost.</summary>
    [Fact]
    public void A_full_board_keeps_the_drops()
    {
        Beach.Given.Items(Birch, _at);
        Beach.Goods.FellingResourcesTree(Item);
        Beach.Goods.FellingResourcesComplete(Item);
        Item.DropItems = new([Twig, Brick, Twig]);
        Beach.Given.FullBoard();
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Item.EntityId);
        Beach.Seconds(.5);
        Press("PanelBG");
        Assert.Equal(("GoodsShowDropPopup", 3, true), (Shown, Item.DropItems!.GetDropCount(), Item.DropItems.GetRed()));

        var stuck = Plate();
        MakeRoom();
        Assert.NotSame(stuck, Plate());
        Beach.Given.FullBoard();
        Assert.Same(stuck, Plate());
        MakeRoom();
        Press("PanelBG");
        Assert.Equal(("GridSliderPopup", 2), (Shown, Item.GetIntProperty(GoodsPropertyType.RemainingFellingTimes)));

        Sprite? Plate() => Beach.Find("GoodsShowDropPopup/PanelBG")!.GetComponent<Image>()!.Sprite;

        void MakeRoom()
        {
            foreach (var box in Beach.ItemsOf(GoodsIds.TimberFrame).Take(5))
                Beach.Goods.RemoveSingleGoods(box, isDirect: true);
            Beach.Step();
        }
    }

    [Fact]
    public void Popups_stay_behind_when_the_item_moves_and_come_back_where_it_lands()
    {
        Beach.Given.Items(Birch, _at);
        Item.SetIntProperty(GoodsPropertyType.WorkTime, 1000);
        Item.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Item.EntityId);
        Beach.Seconds(.5);
        var before = Beach.Find(Shown)!.Transform.Position;

        var (start, end) = (Beach.PointOf(_at), Beach.PointOf(_beside));
        Beach.World.Input.Press(start);
        Beach.Step();
        Beach.World.Input.Move(end);
        Beach.Seconds(.5);
        Assert.Equal("", Shown);
        Beach.World.Input.Release(end);
        Beach.Seconds(1);
        Assert.Equal("WorkerCountDownPopup", Shown);
        var way = Beach.Find(Shown)!.Transform.Position - before;
        Assert.True(Vector2.Distance(TilesUtils.GetTileOrigin(_beside) - TilesUtils.GetTileOrigin(_at), new(way.X, way.Y)) < .001f);
    }

    [Theory]
    [InlineData(PennyRoll, true)] // it could still be merged
    [InlineData(Strongbox, false)]
    [InlineData(Twig, false)]
    public void A_tap_collects_and_asks_only_for_what_could_become_more(int goodsId, bool asks)
    {
        Beach.Given.Items(goodsId, _at);
        Tap(_at);
        Assert.Equal(asks ? "GoodsCollectConfirmPopup" : "", Shown);
        if (asks)
        {
            Assert.NotNull(Beach.At(_at));
            Press("PanelBG/ButtonSend");
        }
        Assert.Null(Beach.At(_at));
        Beach.Seconds(2);
        Assert.Equal("", Shown);
        Beach.AssertHealthy();
    }

    [Fact]
    public void A_tap_leaves_what_no_dish_needs()
    {
        Beach.Given.Items(GoodsIds.TimberFrame, _at);
        Tap(_at);
        Beach.Seconds(1);
        Assert.True(Item.CanSell());
    }

    [Fact]
    public void A_tall_item_is_touched_where_it_is_seen()
    {
        Beach.Given.Items(Birch, _at);
        Beach.Given.Items(PennyRoll, new Cell(_at.X + 1, _at.Y - 1)); // straight behind it
        var camera = Beach.Board!.BoardCamera;
        float unit = camera.WorldToScreen(Vector3.UnitY).Y - camera.WorldToScreen(Vector3.Zero).Y;
        Tap(Beach.PointOf(_at) + new Vector2(0, 1.2f * unit));
        Assert.Equal("FellingTreePopup", Shown);
    }

    /// <summary>The backdrop closes the popup and passes the tap on.</summary>
    [Fact]
    public void What_lies_beside_a_popup_can_be_tapped_at_once()
    {
        Cell other = new(_at.X - 2, _at.Y);
        Beach.Given.Items(Birch, _at);
        Beach.Given.Items(PennyRoll, other);
        Tap(_at);
        Assert.Equal("FellingTreePopup", Shown);
        Tap(Beach.PointOf(other));
        Beach.Seconds(1);
        Assert.Equal("GoodsCollectConfirmPopup", Assert.Single(Beach.Popups, name => name.StartsWith("Goods", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_button_beside_a_popup_is_clicked_once()
    {
        Beach.Given.Item(GoodsIds.LampRock, new(_at.X - 4, _at.Y));
        Beach.Given.Items(Birch, _at);
        Tap(_at);
        Beach.Tap("CastleFoundationQuestionPopup/Image");
        Beach.Seconds(1);
        Assert.Single(Beach.FindAll("CastleHelpDialog"));
    }

    [Fact]
    public void Beside_a_popup_the_ground_pans_the_board_and_an_item_can_be_dragged()
    {
        Cell from = new(_at.X - 2, _at.Y),
            to = new(_at.X - 2, _at.Y - 1);
        Beach.Given.Items(Birch, _at);
        Beach.Given.Items(Brick, from);
        Tap(_at);

        var start = Beach.PointOf(to);
        Beach.Drag(start, start + new Vector2(40, 0));
        Beach.Seconds(1);
        Assert.Equal(start.X + 40, Beach.PointOf(to).X, tolerance: 2);
        Assert.Equal("FellingTreePopup", Shown);

        Beach.Drag(Beach.PointOf(from), Beach.PointOf(to));
        Beach.Seconds(1);
        Assert.Equal(Brick, Beach.At(to)?.GoodsId);
        Assert.Equal("GridSliderPopup", Shown);
    }

    [Fact]
    public void A_drag_that_begins_on_a_bubble_moves_the_item_under_it()
    {
        Beach.Given.Items(Birch, _at);
        Beach.Goods.FellingResourcesTree(Item);
        Beach.Goods.FellingResourcesComplete(Item);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Item.EntityId);
        Beach.Seconds(1);
        int drops = Item.DropItems!.GetDropCount();

        var bubble = Beach.PointOf($"{Shown}/PanelBG");
        Beach.Drag(bubble, bubble + Beach.PointOf(_beside) - Beach.PointOf(_at));
        Beach.Seconds(1);
        Assert.Equal((Birch, drops), (Beach.At(_beside)?.GoodsId, Beach.At(_beside)?.DropItems?.GetDropCount()));
    }

    /// <summary>The second row of buttons at the upper right hangs deeper than the others, and the offer of the day deeper still.</summary>
    [Theory]
    [InlineData(1050, "ButtonBottle/Label")]
    [InlineData(1160, "DailyGiftContent/ImageBG")]
    public void A_popup_comes_out_from_under_the_buttons_at_the_upper_right(float x, string button)
    {
        Options = new()
        {
            Level = 14,
            Gifts = true,
            Saved = Given.TasksDone,
        };
        Beach.Given.WindowsClosed();
        Beach.Given.Item(GoodsIds.WanderingTinker, _at);
        var camera = Beach.Board!.BoardCamera;
        Beach.PanTo(Beach.WorldOf(_at) - camera.ScreenToWorld(new(x, 560)) + camera.ScreenToWorld(new(667, 375)));
        Tap(Beach.FindPoint(_at)!.Value);
        Beach.Seconds(2);
        float popup = Beach.ScreenPoint(Beach.Find("CraftsmenTimeTipsPopup/PanelBG")!, new(.5f, 1)).Y,
            buttons = Beach.ScreenPoint(Beach.Find(button)!, default).Y;
        Assert.True(popup < buttons, $"The popup begins at {popup}, the buttons end at {buttons}.");
    }

    private GoodsEntity Item => Beach.At(_at)!;
    private static int FreeWorkers => HotfixApp.GetModule<SceneModule>().GetCurrentSceneFreeWorkerCount();

    private string Shown => string.Join(" ", Beach.Popups);

    private void Tap(Cell cell) => Tap(Beach.Reach(cell));

    private void Press(string button) => Tap(Beach.PointOf($"{Shown}/{button}"));

    private void Tap(Vector2 point)
    {
        Beach.Tap(point);
        Beach.Seconds(.6);
    }
}
