using Game.Common;
using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Tests.Game.Board;

public sealed class MergeTests : IDisposable
{
    private readonly TestBoard _board = new TestBoard().Clear();

    public void Dispose() => _board.Dispose();

    [Theory]
    [InlineData(3, 1, 0, 0)]
    [InlineData(4, 1, 1, 0)]
    [InlineData(5, 2, 0, 1)]
    [InlineData(6, 2, 0, 1)]
    [InlineData(7, 2, 1, 1)]
    [InlineData(8, 3, 0, 1)]
    [InlineData(9, 3, 0, 1)]
    [InlineData(12, 4, 0, 2)]
    [InlineData(14, 5, 0, 2)]
    [InlineData(15, 6, 0, 3)]
    [InlineData(25, 10, 0, 4)]
    public void Counts(int total, int made, int returned, int super) =>
        Assert.Equal((made, returned, (SuperMergeType)super), GoodsModule.CalculatMergeCount(total));

    [Theory]
    [InlineData(2, new[] { TestBoard.BrickStack })]
    [InlineData(3, new[] { TestBoard.BrickStack, TestBoard.Brick })]
    [InlineData(4, new[] { TestBoard.BrickStack, TestBoard.BrickStack })]
    [InlineData(6, new[] { TestBoard.BrickStack, TestBoard.BrickStack, TestBoard.Brick })]
    public void A_brick_dropped_on_others_merges_with_all_that_touch(int others, int[] made)
    {
        Cell[] heap = [new(-5, -3), new(-5, -2), new(-5, -1), new(-6, -2), new(-6, -1), new(-6, 0)];
        foreach (var cell in heap.Take(others))
            _board.Put(TestBoard.Brick, cell.X, cell.Y);
        var apart = _board.Put(TestBoard.Brick, -4, 1);
        Assert.True(_board.Drop(_board.Put(TestBoard.Brick, -8, -2), -5, -2));

        Assert.Equal(made.Append(TestBoard.Brick).Order(), _board.Items.Select(item => item.GoodsId).Order());
        Assert.Equal(TestBoard.BrickStack, _board.At(-5, -2)!.GoodsId); // the first result lies on the drop cell
        Assert.Same(apart, _board.At(-4, 1));
        _board.AssertSound();
    }

    [Fact]
    public void Tells_its_views_in_order()
    {
        var target = _board.Put(TestBoard.Brick, -5, -2);
        var beside = _board.Put(TestBoard.Brick, -5, -1);
        var dragged = _board.Put(TestBoard.Brick, -8, -2);
        _board.Events.Clear();
        _board.Drop(dragged, -5, -2);

        Assert.Equal(
            [
                EventIdDef.GoodsViewMergePreviewEnd,
                EventIdDef.MergeTipsHide,
                EventIdDef.CastleCanDevourOnDragBuildingCancel,
                EventIdDef.ViceIslandMergeHideUI,
                EventIdDef.HandBookMergeAnimation,
                EventIdDef.GoodsAdd,
                EventIdDef.GoodsMerged,
                EventIdDef.GoodsViewRemove,
                EventIdDef.GoodsViewMergeRemove,
                EventIdDef.GoodsViewAdd,
                EventIdDef.ResourceAddEffect,
                EventIdDef.SuperMergeEffect,
            ],
            _board.Events.Select(e => e.Id)
        );
        Assert.Equal([target.EntityId], Raised<GoodsViewRemoveContext>(EventIdDef.GoodsViewRemove).EntityIds);
        Assert.Equal([beside.EntityId, dragged.EntityId], Raised<GoodsViewRemoveContext>(EventIdDef.GoodsViewMergeRemove).EntityIds);
        var shown = Raised<GoodsViewAddContext>(EventIdDef.GoodsViewAdd);
        Assert.Equal([_board.At(-5, -2)!.EntityId], shown.EntityIds);
        Assert.Equal((500, true), (shown.Delay, shown.PlayAppearAnim));
    }

    [Fact]
    public void Experience_and_gold_come_with_the_new_items()
    {
        const int cloverPot = 1104003;
        foreach (var cell in (Cell[])[new(-5, -2), new(-5, -1), new(-6, -1), new(-6, -2)])
            _board.Put(cloverPot, cell.X, cell.Y);
        _board.Drop(_board.Put(cloverPot, -8, -2), -5, -2);
        Assert.Equal((2 * 8, 2 * 2), (HotfixApp.GetModule<SceneModule>().CurrentExp, HotfixApp.GetModule<PlayerModule>().Gold));
    }

    [Fact]
    public void What_cannot_be_used_or_holds_something_stays_out()
    {
        _board.Put(TestBoard.Brick, -5, -2);
        _board.Put(TestBoard.Brick, -5, -1).State = GoodsState.Locked;
        _board.Put(TestBoard.Brick, -6, -2).SetGoodsDrop([new(TestBoard.Penny)]);
        var dragged = _board.Put(TestBoard.Brick, -8, -2);
        Assert.False(_board.Goods.MergeCheck(dragged, new(-5, -2), out var group));
        Assert.Single(group);
        Assert.False(_board.Goods.MergeCheck(dragged, dragged.Location, out _));
    }

    [Fact]
    public void Nothing_merges_into_goods_that_do_not_exist()
    {
        foreach (int y in (int[])[-2, -1])
            _board.Put(TestBoard.Brick, -5, y);
        var dragged = _board.Put(TestBoard.Brick, -8, -2);
        dragged.SetIntProperty(Hotfix.Common.Constant.EntityDef.GoodsPropertyType.NextId, 999);
        _board.Drop(dragged, -5, -2);
        Assert.Equal(3, _board.Items.Count());
        _board.AssertSound();
    }

    [Fact]
    public void A_pearl_joins_any_two_alike()
    {
        const int pearl = 1186003,
            pearlHalf = 1186002;
        _board.Put(TestBoard.Penny, -5, -2);
        _board.Put(TestBoard.Penny, -5, -1);
        _board.Put(pearlHalf, -7, -1);
        _board.Put(pearlHalf, -7, -2);
        var joker = _board.Put(pearl, -8, -2);
        Assert.False(_board.Goods.MergeCheck(joker, new(-7, -1), out _));
        _board.Drop(joker, -5, -2);
        Assert.Equal(TestBoard.PennyRoll, _board.At(-5, -2)!.GoodsId);
        Assert.Equal(3, _board.Items.Count());
    }

    [Fact]
    public void An_islander_takes_three_keepsakes_and_the_others_turn_into_gifts()
    {
        const int hat = 1171002,
            tansy = 1171003,
            notebook = 1185002;
        foreach (var cell in (Cell[])[new(-5, -2), new(-5, -1), new(-6, -1), new(-6, -2)])
            _board.Put(hat, cell.X, cell.Y);
        var bubbles = HotfixApp.GetModule<BubbleModule>();
        ulong bubble = bubbles.CreateBubbleToScene([hat], default);
        var chest = _board.Put(TestBoard.Chest, -4, 1);
        chest.DropItems = new([hat, TestBoard.Penny]);
        _board.Drop(_board.Put(hat, -8, -2), -5, -2);
        // Merging the islander also raises the island's level, which unlocks the next area.
        Assert.Equal(
            [TestBoard.Chest, tansy, notebook, notebook],
            _board.Items.Where(item => item.Interactive()).Select(item => item.GoodsId).Order()
        );
        Assert.Equal([notebook], bubbles.GetBubbleData(bubble)!.GoodsDrop.GetGoodsDropIds());
        Assert.Equal([notebook, TestBoard.Penny], chest.DropItems!.GetGoodsDropIds());
    }

    [Fact]
    public void Wasteful_merges_earn_a_tip()
    {
        var tips = HotfixApp.GetModule<MergeTipsModule>();
        Assert.Equal((false, true), (tips.ShowMergeTips(), tips.IsWanted(3)));
        HotfixApp.GetModule<GuideModule>().CompleteGuideGroup(3); // the lesson about fives
        Assert.Equal((true, true), (tips.ShowMergeTips(), tips.IsWanted(3))); // until he has tried it
        tips.MergeCheck(5);
        Assert.Equal((false, false), (tips.ShowMergeTips(), tips.IsWanted(3)));
        for (int i = 0; i < 100; i++)
            tips.MergeCheck(4);
        Assert.Equal((true, false), (tips.ShowMergeTips(), tips.IsWanted(3)));
        Assert.Equal(
            Hotfix.Common.Utils.FunctionUtils.GetIntValue(FunctionIdDef.MaxBadMergeCount),
            PlayerPrefsUtils.GetInt("BadMergeCount")
        );
    }

    private T Raised<T>(EventIdDef eventId) => (T)_board.Events.Last(e => e.Id == eventId).Context!;
}
