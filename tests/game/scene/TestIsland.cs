using System.Numerics;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Scene = Clientproto.Scene;

namespace Tests.Game.Scenes;

/// <summary>The main island on the screen. Fingers press where the items are seen.</summary>
internal sealed class TestIsland : IDisposable
{
    public const int Brick = 1101001,
        BrickStack = 1101002,
        Penny = 1181001;

    private readonly IslandGame _game;

    public TestIsland(Scene? saved = null, int sceneId = SceneDef.MainSceneId, Action? arrange = null)
    {
        _game = new(Loop.Loop, sceneId, saved, arrange);
        Loop.Seconds(2);
    }

    public TestLoop Loop { get; } = new(content: true);
    public BoardScene Board => _game.Board;
    public GoodsModule Goods => HotfixApp.GetModule<GoodsModule>();
    public IEnumerable<GoodsEntity> Items => Goods.GetAllGoods().Select(id => Find(id)!);

    public static GoodsEntity? Find(ulong entityId) =>
        HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId);

    public GoodsEntity? At(Cell cell) => Find(Goods.GetGoodsByLocation(cell));

    /// <summary>What stands on the board for an item.</summary>
    public List<GoodsMovement> Views
    {
        get
        {
            var views = new List<GoodsMovement>();
            Board.GoodsLayer.Object.GetComponentsInChildren(views, includeInactive: false);
            return views;
        }
    }

    /// <summary>Those of this kind that are seen over the board.</summary>
    public List<SceneObject> Popups(string name) => Seen(Board.UIObject, name);

    /// <summary>Goods on their way through the air.</summary>
    public int Flying => Seen(Board.GoodsLayer, "EffFlyGoods").Count;

    public void Put(int goodsId, params ReadOnlySpan<Cell> cells)
    {
        foreach (var cell in cells)
            Goods.AddSingleGoods(goodsId, cell, isPlayAppearAnim: false, delayTime: 1);
        Loop.Seconds(1);
    }

    /// <summary>Takes all away that can be moved.</summary>
    public void Clear()
    {
        foreach (var item in Items.Where(item => item.Interactive()).ToList())
            Goods.RemoveSingleGoods(item, isDirect: true);
        Loop.Step();
    }

    public Vector2 PointOf(Cell cell) => Board.BoardCamera.WorldToScreen(Board.GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(cell), 0)));

    public Vector2 PointOf(SceneObject shown) => Board.BoardCamera.WorldToScreen(shown.Transform.Position);

    /// <summary>The camera goes there.</summary>
    public void LookAt(GoodsEntity item)
    {
        Board.MoveSceneToLookGoods(item);
        Loop.Seconds(2);
    }

    public void Drag(Cell from, Cell to)
    {
        var (start, end) = (PointOf(from), PointOf(to));
        Loop.Input.Press(start);
        Loop.Step();
        for (int i = 1; i <= 8; i++)
        {
            Loop.Input.Move(Vector2.Lerp(start, end, i / 8f));
            Loop.Step();
        }
        Loop.Input.Release(end);
        Loop.Step();
    }

    public T Await<T>(Task<T> work)
    {
        for (int i = 0; i < 600 && !work.IsCompleted; i++)
            Loop.Step();
        return work.GetAwaiter().GetResult();
    }

    public void Tap(Vector2 point)
    {
        Loop.Input.Press(point);
        Loop.Step();
        Loop.Input.Release(point);
        Loop.Step();
    }

    /// <summary>Each item holds its cells alone, and is seen once, where it is.</summary>
    public void AssertAgreement()
    {
        var views = Views.ToLookup(view => view.EntityId);
        foreach (var item in Items)
        {
            Assert.All(item.CalculateOccupiedPositions(), cell => Assert.Equal(item.EntityId, Goods.GetGoodsByLocation(cell)));
            var view = Assert.Single(views[item.EntityId]);
            var place = view.Transform.LocalPosition;
            Assert.Equal((item.GoodsId, 0), (item.GoodsId, MathF.Round(Vector2.Distance(new(place.X, place.Y), item.TileOrigin), 1)));
        }
        Assert.Equal(Items.Count(), views.Count);
    }

    private static List<SceneObject> Seen(Transform layer, string name) =>
        [
            .. Enumerable
                .Range(0, layer.ChildCount)
                .Select(i => layer.GetChild(i).Object)
                .Where(child => child.ActiveInHierarchy && child.Name == name),
        ];

    public void Dispose()
    {
        _game.Dispose();
        Loop.Dispose();
    }
}
