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
using Tests.Game.Scenes;

namespace Tests.Game.Goods;

/// <summary>Fingers on the real island, with its rules.</summary>
public sealed class ItemsInPlayTests : IDisposable
{
    private const int Birch = 1132003,
        Twig = 1107001,
        Brick = 1101001,
        PennyRoll = 1181002,
        Strongbox = 1181006;

    private static readonly Cell _at = new(-6, -1),
        _beside = new(-5, 0);

    private readonly TestIsland _island = new();
    private readonly HashSet<SceneObject> _others;

    public ItemsInPlayTests()
    {
        _island.Clear();
        _island.Loop.Seconds(.5);
        _others = [.. Popups];
    }

    public void Dispose() => _island.Dispose();

    [Fact]
    public void A_tree_is_felled_round_by_round()
    {
        _island.Put(Birch, _at);
        Assert.Equal("GridSliderPopup", Shown);

        Tap(_at);
        Assert.Equal("FellingTreePopup", Shown);
        Press("PanelBG/ButtonFelling");
        Assert.Equal(("WorkerCountDownPopup", 0), (Shown, FreeWorkers));

        _island.Loop.Seconds(9);
        Assert.Equal(("GoodsShowDropPopup", 1), (Shown, FreeWorkers));
        int drops = Item.DropItems!.GetDropCount();
        Tap(_at);
        _island.Loop.Seconds(2);
        Assert.Equal("GridSliderPopup", Shown);
        Assert.Equal(
            (1 + drops, 2),
            (_island.Items.Count(item => item.Interactive()), Item.GetIntProperty(GoodsPropertyType.RemainingFellingTimes))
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
        _island.Loop.Seconds(2);
        Assert.NotEqual(Birch, Item.GoodsId);
        Assert.Empty(Shown);
        _island.AssertAgreement();
    }

    /// <summary>What finds no room stays on the tree, and nothing of it is lost.</summary>
    [Fact]
    public void A_full_board_keeps_the_drops()
    {
        _island.Put(Birch, _at);
        Item.DropItems = new([Twig, Brick, Twig]);
        while (_island.Goods.FindEmptySpace(1, out var free))
            _island.Goods.CreateGoodsEntity(Strongbox, free);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Item.EntityId);
        Tap(_at);
        Press("PanelBG");
        Assert.Equal(("GoodsShowDropPopup", 3, true), (Shown, Item.DropItems!.GetDropCount(), Item.DropItems.GetRed()));

        foreach (var box in _island.Items.Where(item => item.GoodsId == Strongbox).Take(5).ToList())
            _island.Goods.RemoveSingleGoods(box, isDirect: true);
        Press("PanelBG");
        Assert.Equal(("GridSliderPopup", 2), (Shown, Item.GetIntProperty(GoodsPropertyType.RemainingFellingTimes)));
    }

    [Fact]
    public void Popups_stay_behind_when_the_item_moves_and_come_back_where_it_lands()
    {
        _island.Put(Birch, _at);
        Item.SetIntProperty(GoodsPropertyType.WorkTime, 1000);
        Item.SetLongProperty(GoodsPropertyType.StartWorkerTime, HotfixApp.Instance().GetNetworkManager().GetGameServerStamp());
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Item.EntityId);
        _island.Loop.Seconds(.5);
        var before = Popups.Except(_others).Single().Transform.Position;

        var (start, end) = (_island.PointOf(_at), _island.PointOf(_beside));
        _island.Loop.Input.Press(start);
        _island.Loop.Step();
        _island.Loop.Input.Move(end);
        _island.Loop.Seconds(.5);
        Assert.Equal("", Shown);
        _island.Loop.Input.Release(end);
        _island.Loop.Seconds(1);
        Assert.Equal("WorkerCountDownPopup", Shown);
        var way = Popups.Except(_others).Single().Transform.Position - before;
        Assert.True(Vector2.Distance(TilesUtils.GetTileOrigin(_beside) - TilesUtils.GetTileOrigin(_at), new(way.X, way.Y)) < .001f);
    }

    [Theory]
    [InlineData(PennyRoll, true)] // it could still be merged
    [InlineData(Strongbox, false)]
    [InlineData(Twig, false)]
    public void A_tap_collects_and_asks_only_for_what_could_become_more(int goodsId, bool asks)
    {
        _island.Put(goodsId, _at);
        Tap(_at);
        Assert.Equal(asks ? "GoodsCollectConfirmPopup" : "", Shown);
        if (asks)
        {
            Assert.NotNull(_island.At(_at));
            Press("PanelBG/ButtonSend");
        }
        Assert.Null(_island.At(_at));
        _island.Loop.Seconds(2);
        Assert.Equal("", Shown);
        _island.AssertAgreement();
    }

    [Fact]
    public void A_tall_item_is_touched_where_it_is_seen()
    {
        _island.Put(Birch, _at);
        _island.Put(PennyRoll, new Cell(_at.X + 1, _at.Y - 1)); // straight behind it
        var camera = _island.Board.BoardCamera;
        float unit = camera.WorldToScreen(Vector3.UnitY).Y - camera.WorldToScreen(Vector3.Zero).Y;
        Tap(_island.PointOf(_at) + new Vector2(0, 1.2f * unit));
        Assert.Equal("FellingTreePopup", Shown);
    }

    /// <summary>The popup's cover closes it, but keeps no touch for itself.</summary>
    [Fact]
    public void What_lies_beside_a_popup_can_be_tapped_at_once()
    {
        Cell other = new(_at.X - 2, _at.Y);
        _island.Put(Birch, _at);
        _island.Put(PennyRoll, other);
        Tap(_at);
        Assert.Equal("FellingTreePopup", Shown);
        Tap(other);
        _island.Loop.Seconds(1);
        Assert.Equal(
            "GoodsCollectConfirmPopup",
            Assert.Single(Popups, popup => popup.Name.StartsWith("Goods", StringComparison.Ordinal)).Name
        );
    }

    private GoodsEntity Item => _island.At(_at)!;
    private static int FreeWorkers => HotfixApp.GetModule<SceneModule>().GetCurrentSceneFreeWorkerCount();

    private IEnumerable<SceneObject> Popups =>
        new[] { _island.Board.UIObject, _island.Board.UIObjectHigh }
            .SelectMany(canvas => Enumerable.Range(0, canvas.ChildCount).Select(i => canvas.GetChild(i).Object))
            .Where(popup => popup.Active && popup.Name != "ResourceAddPopup");

    private string Shown => string.Join(" ", Popups.Except(_others).Select(popup => popup.Name));

    private void Tap(Cell cell) => Tap(_island.PointOf(cell));

    private void Press(string button)
    {
        var rect = Popups.Except(_others).Select(popup => popup.Find(button)).First(found => found != null)!.Rect!;
        Tap(_island.Board.BoardCamera.WorldToScreen(rect.ToWorld(new(rect.Rect.Min + rect.Size / 2, 0))));
    }

    private void Tap(Vector2 point)
    {
        _island.Tap(point);
        _island.Loop.Seconds(.6);
    }
}
