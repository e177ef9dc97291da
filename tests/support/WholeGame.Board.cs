using System.Numerics;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.States;

namespace Tests;

/// <summary>Inspects the board and taps, drags and pans on it.</summary>
public sealed partial class WholeGame
{
    /// <summary>The part of the screen that is clear of the HUD and of the edges at which a held item scrolls the board.</summary>
    private static readonly Rect _clear = new(200, 130, ScreenSize.Width - 400, ScreenSize.Height - 330);

    /// <summary>The offsets from a cell's centre, in board units, at which hitting its item is tried, nearest first.</summary>
    private static readonly Vector2[] _itemSpots =
    [
        .. (from x in Enumerable.Range(-4, 9) from y in Enumerable.Range(-2, 12) select new Vector2(x, y) * .25f).OrderBy(spot =>
            spot.Length()
        ),
    ];

    private static readonly string[] _notOverItems = ["KeyPopup", "FogLockedPopup", "OuterFogLockedPopup", "ResourceAddPopup"];

    /// <summary>Null while no island is open.</summary>
    public BoardScene? Board => (HotfixApp.Instance().GetGameStateManager()?.GetCurrentState() as BoardState)?.Board;

    public PlayerModule Player => Module<PlayerModule>();
    public SceneModule Island => Module<SceneModule>();
    public GoodsModule Goods => Module<GoodsModule>();
    public List<GoodsEntity> Items => [.. Goods.GetAllGoods().Select(Item).OfType<GoodsEntity>()];

    /// <summary>The item views on the board.</summary>
    public List<GoodsMovement> ItemViews
    {
        get
        {
            var views = new List<GoodsMovement>();
            Board!.GoodsLayer.Object.Scene!.Roots.ToList().ForEach(root => root.GetComponentsInChildren(views, includeInactive: false));
            return views;
        }
    }

    /// <summary>The sorted names of the popups over items. Popups over fog and land and floating numbers are not included.</summary>
    public List<string> Popups =>
        [
            .. new[] { Board!.UIObject, Board.UIObjectHigh, Board.UIObject!.Parent! }
                .SelectMany(canvas => Enumerable.Range(0, canvas.ChildCount).Select(i => canvas.GetChild(i).Object))
                .Where(popup => popup.ActiveInHierarchy && popup.Name.EndsWith("Popup", StringComparison.Ordinal))
                .Select(popup => popup.Name)
                .Where(name => !_notOverItems.Contains(name))
                .Order(),
        ];

    /// <summary>The picture or figure of an item.</summary>
    public SceneObject PictureOf(GoodsEntity item) =>
        ItemViews.Find(view => view.EntityId == item.EntityId)!.Object.Find(GoodsContent.GameObjectName)!;

    public GoodsEntity? Item(ulong entityId) => HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId);

    public GoodsEntity? At(Cell cell) => Item(Goods.GetGoodsByLocation(cell));

    /// <summary>The items of one kind that are not under fog or caught.</summary>
    public List<GoodsEntity> ItemsOf(int goodsId) => Goods.FilterByGoodsId(goodsId);

    /// <summary>Pans to the cell and taps its item, or the ground of an empty one.</summary>
    public void Tap(Cell cell) => Tap(Reach(cell));

    public void Tap(GoodsEntity item) => Tap(item.Location);

    public void Hold(Cell cell, double seconds) => Hold(Reach(cell), seconds);

    public void Drag(GoodsEntity item, Cell to) => Drag(item.Location, to);

    /// <summary>Drags the item of one cell to another, scrolling at the screen's edge if necessary, and waits for it to land.</summary>
    public void Drag(Cell from, Cell to)
    {
        PanTo(from, to);
        Drag(from, Reach(from), to);
    }

    /// <summary>Drags an item that is gripped at the given screen point.</summary>
    public void Drag(Cell from, Vector2 start, Cell to)
    {
        var grip = start - PointOf(from);
        Carry(start, () => PointOf(to) + grip);
    }

    /// <summary>Pans to the middle between two cells, unless both are clear of the interface.</summary>
    public void PanTo(Cell first, Cell second)
    {
        if (!_clear.Contains(PointOf(first)) || !_clear.Contains(PointOf(second)))
            PanTo((WorldOf(first) + WorldOf(second)) / 2);
    }

    /// <summary>Drags a UI object, such as the shovel, to a cell.</summary>
    public void Drag(string path, Cell to)
    {
        PanTo(to);
        Carry(PointOf(path), () => PointOf(to));
    }

    /// <summary>The screen position of a cell's centre, which may be off the screen.</summary>
    public Vector2 PointOf(Cell cell) => Board!.BoardCamera.WorldToScreen(WorldOf(cell));

    /// <summary>Pans to a cell and returns a point at which its item is the topmost hit.</summary>
    public Vector2 Reach(Cell cell)
    {
        PanTo(cell);
        Vector2? point = null;
        if (!Try(() => (point = FindPoint(cell)) != null, TargetPatience))
            Fail($"{At(cell)?.GoodsId} on {cell} cannot be hit: at {PointOf(cell)} the pointer meets {TopAt(PointOf(cell))?.Path}.");
        return point!.Value;
    }

    /// <summary>Returns a point at which the cell's item is currently the topmost hit, or null.</summary>
    public Vector2? FindPoint(Cell cell)
    {
        ulong entityId = Goods.GetGoodsByLocation(cell);
        if (entityId == 0)
            return _screen.Contains(PointOf(cell)) && !Loop.Input.IsOverInterface(PointOf(cell)) ? PointOf(cell) : null;
        foreach (var spot in _itemSpots)
        {
            var point = Board!.BoardCamera.WorldToScreen(WorldOf(cell) + new Vector3(spot, 0));
            if (TappedAt(point)?.GetComponentInParent<GoodsMovement>()?.EntityId == entityId)
                return point;
        }
        return null;
    }

    /// <summary>Drags the ground until the cell is clear of the interface, unless it is already.</summary>
    public void PanTo(Cell cell)
    {
        UntilCameraRests();
        if (!_clear.Contains(PointOf(cell)))
            PanTo(WorldOf(cell));
    }

    /// <summary>Pans to something that stands on the board, such as the sign of an area.</summary>
    public void PanTo(string path)
    {
        Until(() => IsShown(path), TargetPatience, $"{path} to be shown");
        PanTo(Find(path)!.Transform.Position);
    }

    /// <summary>Drags the ground until a point of the world is near the middle, or the board moves no further.</summary>
    public void PanTo(Vector3 world)
    {
        var camera = Board!.BoardCamera;
        for (int drags = 0; drags < 30; drags++)
        {
            UntilCameraRests();
            var way = _clear.Center - camera.WorldToScreen(world);
            if (way.Length() < 40 || FindGround(-way) is not { } ground)
                return;
            var before = camera.Transform.Position;
            Drag(ground, Vector2.Clamp(ground + way, Vector2.One, _screen.Size - Vector2.One));
            UntilCameraRests();
            if (Vector3.Distance(before, camera.Transform.Position) < .1f)
                return;
        }
    }

    /// <summary>Turns the wheel over the centre of the board; positive values zoom in.</summary>
    public void Zoom(float notches)
    {
        World.Input.Wheel(FindGround(default) ?? _clear.Center, notches);
        UntilCameraRests();
    }

    public Vector3 WorldOf(Cell cell) => Board!.GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(cell), 0));

    /// <summary>Drags from a point to a target that is evaluated each frame, because the board may scroll.</summary>
    public void Carry(Vector2 start, Func<Vector2> end)
    {
        World.Input.Press(start);
        Step();
        var point = start + new Vector2(0, 12); // far enough to begin a drag
        World.Input.Move(point);
        Step();
        for (int frames = 0; frames < 1200 && !IsStill(end()); frames++)
        {
            var before = Board!.BoardCamera.Transform.Position;
            World.Input.Move(point = Vector2.Clamp(end(), Vector2.One, _screen.Size - Vector2.One));
            Step();
            if (frames > 2 && before == Board!.BoardCamera.Transform.Position)
                break;
        }
        MovePointer(point, point = end());
        World.Input.Release(end());
        Seconds(.5);

        static bool IsStill(Vector2 point) => BoardUtils.CalculateSpeed(point) == Vector2.Zero;
    }

    private void UntilCameraRests()
    {
        var camera = Board!.BoardCamera.Transform;
        for (int frames = 0; frames < 300; frames++)
        {
            var before = camera.Position;
            Step();
            if (camera == null || Vector3.Distance(before, camera.Position) < .002f)
                return;
        }
    }

    /// <summary>Finds a point at which a drag pans the board, as far as possible towards one side of the screen.</summary>
    public Vector2? FindGround(Vector2 side)
    {
        var points = from x in Enumerable.Range(1, 32) from y in Enumerable.Range(1, 18) select new Vector2(x, y) * 40;
        var nearest = points.OrderBy(point => Vector2.Distance(point, _clear.Center + side / 2));
        return FirstOnGround(TappedAt) ?? FirstOnGround(UnderFog);

        Vector2? FirstOnGround(Func<Vector2, SceneObject?> hitAt)
        {
            foreach (var point in nearest)
                if (PointerDelivery.FindHandler(hitAt(point), PointerEventKind.Drag) == Board!.BoardMovement.Object)
                    return point;
            return null;
        }
    }

    /// <summary>Fog passes a drag on to what lies under it, so a screen full of fog can be panned too.</summary>
    private SceneObject? UnderFog(Vector2 point)
    {
        Loop.Input.GetHits(point, _hits);
        return _hits.Find(hit => hit.GetComponentInParent<EventPassOn>() == null);
    }

    /// <summary>Describes the first mismatch between items, cells and views, or returns null when there is none.</summary>
    private string? FindDisagreement()
    {
        var views = ItemViews.ToLookup(view => view.EntityId);
        foreach (var item in Items)
        {
            if (item.CalculateOccupiedPositions().Any(cell => Goods.GetGoodsByLocation(cell) != item.EntityId))
                return $"{item.GoodsId} on {item.Location} does not hold its cells.";
            if (views[item.EntityId].ToList() is not [var view])
                return $"{item.GoodsId} on {item.Location} has {views[item.EntityId].Count()} views.";
            var place = Board!.GoodsLayer.ToLocal(view.Transform.Position);
            if (Vector2.Distance(new(place.X, place.Y), item.TileOrigin) > .05f)
                return $"{item.GoodsId} on {item.Location} is seen elsewhere.";
        }
        return views.FirstOrDefault(view => Item(view.Key) == null) is { } orphan ? $"{orphan.First().Object.Path} shows no item." : null;
    }
}
