using System.Numerics;
using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;

namespace Tests.Game.Board;

public sealed class DropTests : IDisposable
{
    private readonly TestBoard _board = new TestBoard().Clear();

    public void Dispose() => _board.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 7)]
    [InlineData(-17, -3)]
    public void The_middle_of_a_tile_lies_in_its_cell(int x, int y)
    {
        var origin = new Vector2(-5.3f, -4.8f);
        Assert.Equal(new Cell(x, y), TilesUtils.PositionToTileLocation(TilesUtils.GetTileCenter(new(x, y), origin), origin));
        Assert.Equal(new Vector2(1.385f, -.8f), TilesUtils.GetTileOrigin(new(0, 1), Vector2.Zero));
    }

    [Theory]
    [InlineData(TestBoard.Penny, -6, -1)]
    [InlineData(1171003, -5, -1)] // Tansy would hide the item from the cell in front
    public void An_item_in_the_way_steps_aside_to_the_nearest_free_cell(int goodsId, int x, int y)
    {
        var inTheWay = _board.Put(goodsId, -5, -2);
        var item = _board.Put(TestBoard.Brick, -8, -2);
        _board.Events.Clear();
        Assert.True(_board.Drop(item, -5, -2));
        Assert.Equal((new Cell(-5, -2), new Cell(x, y)), (item.Location, inTheWay.Location));
        Assert.Equal(
            [EventIdDef.GoodsViewMergePreviewEnd, EventIdDef.MergeTipsHide, EventIdDef.GoodsViewBePushed, EventIdDef.GoodsViewMovingEnd],
            _board.Events.Select(e => e.Id)
        );
        _board.AssertSound();
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void Of_three_alike_the_second_and_third_are_dropped_on_another_and_merge(bool onTheFirst, bool isBoardFull)
    {
        var first = _board.Put(TestBoard.Brick, -5, -2);
        var second = _board.Put(TestBoard.Brick, -8, -2);
        var third = _board.Put(TestBoard.Brick, -5, 2);
        if (isBoardFull)
            _board.Fill(TestBoard.Chest);
        Assert.True(_board.Drop(second, -5, -2));
        var target = (onTheFirst ? first : second).Location;
        Assert.True(_board.Drop(third, target.X, target.Y));
        Assert.Equal(TestBoard.BrickStack, Assert.Single(_board.Items, item => item.GoodsId != TestBoard.Chest).GoodsId);
        _board.AssertSound();
    }

    [Theory]
    [InlineData(TestBoard.Brick)]
    [InlineData(1186003)] // a Wishing Pearl
    public void The_middle_one_of_five_in_a_row_merges_with_all_of_them(int middle)
    {
        for (int x = -7; x <= -3; x++)
            _board.Put(x == -5 ? middle : TestBoard.Brick, x, -2);
        Assert.True(_board.Drop(_board.At(-5, -2)!, -6, -2));
        Assert.Equal([TestBoard.BrickStack, TestBoard.BrickStack], _board.Items.Select(item => item.GoodsId));
        _board.AssertSound();
    }

    [Theory]
    [InlineData(1121002, false)] // flour
    [InlineData(TestBoard.BrickStack, true)]
    public void Neighbours_stay_where_they_are_if_nothing_can_merge(int goodsId, bool holdsSomething)
    {
        var (first, second) = (_board.Put(goodsId, -5, -2), _board.Put(goodsId, -8, -2));
        if (holdsSomething)
            second.SetGoodsDrop([new(TestBoard.Penny)]);
        _board.Fill(TestBoard.Chest);
        Assert.True(_board.Drop(second, -5, -2));
        Assert.Equal((new Cell(-5, -2), new Cell(-8, -2)), (second.Location, first.Location));
    }

    [Theory]
    [InlineData(true, -5, -2)]
    [InlineData(false, -4, -1)]
    public void On_a_full_board_a_lone_piece_or_else_a_bed_makes_room_for_two_alike(bool isLoneMovable, int x, int y)
    {
        var first = _board.Put(TestBoard.Brick, -5, -1);
        var second = _board.Put(TestBoard.Brick, -8, -2);
        _board.Put(1171003, -5, 0); // Tansy
        _board.Put(TestBoard.OatField, -4, -1);
        _board.Put(TestBoard.Penny, -6, -1);
        _board.Put(TestBoard.Penny, -7, -1);
        _board.Put(TestBoard.PennyRoll, -5, -2).SetBooleanProperty(GoodsPropertyType.CanMove, isLoneMovable);
        _board.Fill(TestBoard.Chest);
        var neighbour = _board.At(x, y)!;
        _board.Events.Clear();
        Assert.True(_board.Drop(second, -5, -1));
        Assert.Equal((new Cell(x, y), new Cell(-8, -2)), (first.Location, neighbour.Location));
        object? pushed = _board.Events.Single(e => e.Id == EventIdDef.GoodsViewBePushed).Context;
        Assert.Equal([first.EntityId, neighbour.EntityId], (IEnumerable<ulong>)pushed!);
        _board.AssertSound();
    }

    [Theory]
    [InlineData(-5, 0, TestBoard.Chest, -5, 0)]
    [InlineData(-8, -2, TestBoard.Chest, -5, 0)]
    [InlineData(-8, -2, 1171003, -4, -1)] // Tansy hides the first free cell
    public void Where_there_is_room_beside_two_alike_no_neighbour_moves(int fromX, int fromY, int inFront, int x, int y)
    {
        var first = _board.Put(TestBoard.Brick, -5, -1);
        var second = _board.Put(TestBoard.Brick, fromX, fromY);
        _board.Put(inFront, -6, 1);
        _board.Fill(TestBoard.Chest, fromY == 0 ? [] : [new(-5, 0), new(-4, -1)]);
        Assert.True(_board.Drop(second, -5, -1));
        Assert.Equal(new Cell(x, y), first.Location);
        _board.AssertSound();
    }

    [Fact]
    public void The_neighbour_that_makes_room_stays_near_its_old_place()
    {
        _board.Put(TestBoard.Brick, -5, -1);
        var second = _board.Put(TestBoard.Brick, -8, -2);
        var neighbour = _board.Put(TestBoard.PennyRoll, -5, -2);
        _board.Fill(TestBoard.Chest, new(-6, 1), new(-5, -3));
        Assert.True(_board.Drop(second, -5, -1));
        Assert.Equal(new Cell(-5, -3), neighbour.Location);
    }

    [Fact]
    public void The_neighbour_that_makes_room_stays_in_sight()
    {
        _board.Put(TestBoard.Brick, -5, -1);
        var second = _board.Put(TestBoard.Brick, -8, -2);
        _board.Put(1171003, -5, 1); // Tansy hides the nearest free cell
        _board.Fill(TestBoard.Chest, new Cell(-4, 0));
        Assert.True(_board.Drop(second, -5, -1));
        Assert.Null(_board.At(-4, 0));
        Assert.NotNull(_board.At(-8, -2));
        _board.AssertSound();
    }

    /// <summary>Only when nothing else near is free do they lie behind something tall.</summary>
    [Theory]
    [InlineData(TestBoard.Birch, 1, true)]
    [InlineData(TestBoard.Birch, 2, false)]
    [InlineData(1171003, 1, true)] // Tansy
    [InlineData(TestBoard.Brick, 1, false)]
    public void Drops_lie_where_they_can_be_seen(int goodsId, int cellsBehind, bool isHidden)
    {
        _board.Put(goodsId, -6, 1);
        Cell behind = new(-6 + cellsBehind, 1 - cellsBehind);
        _board.Goods.DropGoods(behind, new([TestBoard.Brick]), null);
        Assert.Equal(isHidden, _board.At(behind.X, behind.Y) == null);

        _board.Fill(TestBoard.Chest, behind);
        _board.Goods.DropGoods(behind, new([TestBoard.Brick]), null);
        Assert.NotNull(_board.At(behind.X, behind.Y));
    }

    [Fact]
    public void On_a_full_board_two_items_change_places()
    {
        var item = _board.Put(TestBoard.Brick, -8, -2);
        var other = _board.Put(TestBoard.Penny, -4, 1);
        _board.Fill(TestBoard.Chest);
        Assert.True(_board.Drop(item, -4, 1));
        Assert.Equal((new Cell(-4, 1), new Cell(-8, -2)), (item.Location, other.Location));
        _board.AssertSound();
    }

    [Fact]
    public void Something_tall_steps_in_front_rather_than_out_of_sight()
    {
        var item = _board.Put(TestBoard.Brick, -5, -3);
        var tansy = _board.Put(1171003, -4, -4);
        _board.Fill(TestBoard.Chest, new Cell(-6, 2)); // far away
        Assert.True(_board.Drop(item, -4, -4));
        Assert.Equal((new Cell(-4, -4), new Cell(-5, -3)), (item.Location, tansy.Location));
        _board.AssertSound();
    }

    /// <summary>A refused drop sends the item back and changes nothing.</summary>
    [Theory]
    [InlineData("fixed", -5, -2)]
    [InlineData("large", -6, -2)]
    [InlineData("locked", -6, 2)]
    [InlineData("surf", -5, 5)]
    [InlineData("fog", 0, 0)]
    [InlineData("sea", 40, 40)]
    public void Refuses(string what, int x, int y)
    {
        _board.Put(TestBoard.Brick, -5, -2).SetBooleanProperty(GoodsPropertyType.CanMove, false);
        _board.Put(TestBoard.Quarry, -7, -3);
        _board.Put(TestBoard.Brick, -6, 2).State = GoodsState.Locked;
        var item = _board.Put(TestBoard.Penny, -5, 1);
        Assert.False(_board.Drop(item, x, y), what);
        Assert.Equal((new Cell(-5, 1), 4), (item.Location, _board.Items.Count()));
        _board.AssertSound();
    }

    [Fact]
    public void A_large_item_moves_over_its_own_cells_and_pushes_the_small_ones()
    {
        var site = _board.Put(TestBoard.QuarryRest, -7, -2);
        var small = _board.Put(TestBoard.Penny, -5, -2);
        Assert.True(_board.Drop(site, -6, -2));
        Assert.Equal(new Cell(-6, -2), site.Location);
        Assert.NotEqual(new Cell(-5, -2), small.Location);
        _board.AssertSound();

        // A large movable item beside the drop cell must not be pushed into one cell, even if it would accept the dragged item.
        var lamp = _board.Put(1161003, -8, -3);
        lamp.SetBooleanProperty(GoodsPropertyType.CanMove, true);
        Assert.False(_board.Goods.PlaceableCheck(new(-8, -4), 2, site.EntityId));
    }

    [Fact]
    public void A_drop_takes_the_nearest_cells_and_the_place_of_its_source()
    {
        var chest = _board.Put(TestBoard.Chest, -5, -2);
        chest.DropItems = new([TestBoard.Brick, TestBoard.Penny, TestBoard.BrickStack]);
        Assert.True(_board.Goods.DropGoods(chest.Location, chest.DropItems, chest));
        Assert.Equal(
            (TestBoard.Brick, TestBoard.Penny, TestBoard.BrickStack),
            (_board.At(-6, -1)!.GoodsId, _board.At(-5, -1)!.GoodsId, _board.At(-5, -2)!.GoodsId)
        );
        _board.AssertSound();

        // A second call changes nothing, because the chest is gone.
        chest.DropItems = new([TestBoard.Brick]);
        Assert.True(_board.Goods.DropGoods(chest.Location, chest.DropItems, chest));
        Assert.Equal(3, _board.Items.Count());
    }

    [Fact]
    public void What_finds_no_room_waits()
    {
        var chest = _board.Put(TestBoard.Chest, -5, -2);
        _board.Fill(TestBoard.Penny, new Cell(-4, 1));
        chest.DropItems = new([TestBoard.Brick, TestBoard.Brick, TestBoard.BrickStack]);
        int items = _board.Items.Count();
        Assert.False(_board.Goods.DropGoods(chest.Location, chest.DropItems, chest));
        Assert.Equal((items + 1, 2), (_board.Items.Count(), chest.DropItems.GetDropCount()));
        Assert.False(_board.Goods.ReceiveBoxOrBagReward(chest));

        _board.Goods.RemoveSingleGoods(_board.At(-8, -2)!, isDirect: true);
        Assert.True(_board.Goods.ReceiveBoxOrBagReward(chest));
        Assert.Equal((items + 1, TestBoard.BrickStack), (_board.Items.Count(), _board.At(-5, -2)!.GoodsId));
        _board.AssertSound();
    }

    [Fact]
    public void Goods_of_another_island_leave_and_their_empty_box_with_them()
    {
        const int moonLily = 2201001;
        var parcel = _board.Put(1155001, -5, -2);
        parcel.DropItems = new([moonLily, moonLily]);
        Assert.True(_board.Goods.DropGoods(parcel.Location, parcel.DropItems, parcel));
        Assert.Empty(_board.Items);
    }

    [Fact]
    public void A_bubble_keeps_what_finds_no_room()
    {
        var bubbles = HotfixApp.GetModule<BubbleModule>();
        ulong id = bubbles.CreateBubbleToScene(
            [TestBoard.Brick, TestBoard.Brick, TestBoard.Penny, TestBoard.Chest, TestBoard.Chest],
            default
        );
        Assert.Equal([TestBoard.Chest, TestBoard.Chest, TestBoard.Penny, TestBoard.Brick], bubbles.GetBubbleShowGoodsIds(id));
        _board.Fill(TestBoard.Penny, new(-4, 1), new(-5, 2), new(-8, -2));
        Assert.False(bubbles.DropBubbleData(id, new(-5, -2)));
        Assert.Equal([TestBoard.Chest, TestBoard.Chest], bubbles.GetBubbleData(id)!.GoodsDrop.GetGoodsDropIds());
        _board.AssertSound();

        _board.Clear();
        Assert.True(bubbles.DropBubbleData(id, new(-5, -2)));
        Assert.Null(bubbles.GetBubbleData(id));
        Assert.Equal(2, _board.Items.Count());
    }
}
