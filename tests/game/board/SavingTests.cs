using Clientproto;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using EventIdDef = Game.Constant.EventIdDef;

namespace Tests.Game.Board;

public sealed class SavingTests
{
    /// <summary>The open beach with these items and nothing else.</summary>
    private static Scene NewScene(Func<List<Cell>, IEnumerable<Item>> items)
    {
        using var board = new TestBoard();
        var scene = TestBoard.Save().Scene;
        scene.ItemList.Clear();
        scene.ItemList.AddRange(items(board.OpenCells));
        return scene;
    }

    private static Item NewItem(ulong index, int goodsId, params string[] cells) =>
        new()
        {
            Index = index,
            Id = goodsId,
            PosList = { cells },
        };

    [Fact]
    public void A_new_player_finds_the_beach_as_the_table_has_it()
    {
        using var board = new TestBoard();
        Assert.Equal(TestBoard.BrickStack, board.At(-5, -2)!.GoodsId);
        Assert.All(board.Items, item => Assert.Equal(GoodsState.Normal, item.State));
        Assert.Equal(AreaState.Activated, HotfixApp.GetModule<AreaModule>().GetArea(101)!.State);
        board.AssertSound();
    }

    [Fact]
    public void A_saved_board_comes_back_as_it_was()
    {
        SetData state;
        using (var board = new TestBoard().Clear())
        {
            board.Put(TestBoard.Chest, -5, -2).DropItems = new([TestBoard.Brick, TestBoard.Penny]);
            board.Put(TestBoard.QuarryRest, -7, -2);
            HotfixApp.GetModule<BubbleModule>().CreateBubbleToScene([5, 5, 7, 5], new(1, 2, 3));
            HotfixApp.GetModule<MaterialModule>().AddMaterial(1121001, 3);
            state = TestBoard.Save();
        }
        Assert.Equal([5, 7, 5], state.SceneBubbles[1].Bubbles[1].Ids);
        Assert.Equal([2, 1, 1], state.SceneBubbles[1].Bubbles[1].Nums);
        using var again = new TestBoard(state.Scene);
        Assert.Equal([TestBoard.Brick, TestBoard.Penny], again.At(-5, -2)!.DropItems!.GetGoodsDropIds());
        Assert.Same(again.At(-7, -2), again.At(-6, -1));
        Assert.Equal((2, 3), (again.Items.Count(), HotfixApp.GetModule<MaterialModule>().GetCount(1121001)));
        again.AssertSound();
    }

    [Fact]
    public void Of_two_items_on_one_cell_the_second_finds_another_one()
    {
        using var board = new TestBoard(
            NewScene(_ =>
                [NewItem(11, TestBoard.Brick, "-5_-2"), NewItem(12, TestBoard.Penny, "-5_-2"), NewItem(13, TestBoard.Chest, "-6_-1")]
            )
        );
        Assert.Equal((11ul, 13ul), (board.Goods.GetGoodsByLocation(new(-5, -2)), board.Goods.GetGoodsByLocation(new(-6, -1))));
        Assert.Equal(new Cell(-5, -1), TestBoard.Find(12)!.Location);
        board.AssertSound();
    }

    [Fact]
    public void Without_another_cell_it_floats_above_the_board()
    {
        using var board = new TestBoard(
            NewScene(cells =>
                cells
                    .Select((cell, i) => NewItem((ulong)i + 1, TestBoard.Penny, GoodsUtils.CombinePositionToServerFormat(cell)))
                    .Append(NewItem(99, TestBoard.Chest, "-5_-2"))
            )
        );
        Assert.Equal(board.OpenCells.Count, board.Items.Count());
        Assert.Equal([TestBoard.Chest], Assert.Single(HotfixApp.GetModule<BubbleModule>().GetAllBubbleData()).GoodsDrop.GetGoodsDropIds());
    }

    [Fact]
    public void New_bubbles_never_take_the_id_of_a_saved_one()
    {
        using var board = new TestBoard();
        var saved = new SceneBubbles
        {
            BubbleIndex = 2,
            Bubbles =
            {
                [7] = new() { Ids = { TestBoard.Brick }, Nums = { 2 } },
                [8] = new(),
            },
        };
        GameEvents.Dispatch(EventIdDef.UserLogin, new S2C_Login { SceneBubbles = { [SceneDef.MainSceneId] = saved } });
        var bubbles = HotfixApp.GetModule<BubbleModule>();
        Assert.Equal([TestBoard.Brick, TestBoard.Brick], Assert.Single(bubbles.GetAllBubbleData()).GoodsDrop.GetGoodsDropIds());
        Assert.Equal(9ul, bubbles.CreateBubbleToScene([TestBoard.Penny], default));
    }
}
