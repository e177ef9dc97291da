using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Lets the player drag an item over the board. It holds no rules: at the drop it asks by a vote whether the item may stay, then glides to
/// the new cell or back.
/// </summary>
public sealed class GoodsMovement : Component, IUpdated, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    private const float Deceleration = 10;

    /// <summary>Squared distance at which a glide is over.</summary>
    private const float DistanceThreshold = .001f;

    private static readonly Vector2 _locationOffset = new(TileDef.HalfTile.X, 0);

    private readonly EdgeScroll _edgeScroll = new();
    private MovementStatus _movementStatus;
    private Cell _location,
        _movingLocation;
    private Vector2 _endPoint,
        _screenPoint;

    /// <summary>The offset from the item's position to the pointer, kept during a drag.</summary>
    private Vector2 _grip;

    /// <summary>True while a glide is running whose end must raise GoodsMovingComplete.</summary>
    private bool _moving;

    public ulong EntityId { get; set; }

    /// <summary>An item that is not movable can still be tapped.</summary>
    public bool Movable { get; set; } = true;

    private Vector2 Place
    {
        get => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);
        set => Transform.LocalPosition = new(value, 0);
    }

    /// <summary>Starts a glide to the cell. Returns false while the item is dragged or when it is headed there already.</summary>
    public bool Push(Cell cell)
    {
        if (_movementStatus != MovementStatus.Idle || _endPoint == TilesUtils.GetTileOrigin(cell))
            return false;
        _location = cell;
        UpdatePosition(cell);
        return true;
    }

    /// <summary>Puts the item on the cell without a glide.</summary>
    public void SetTilePosition(Cell cell)
    {
        _location = cell;
        UpdatePosition(cell);
        _moving = false;
        Place = _endPoint;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || !Movable || _movementStatus != MovementStatus.Idle)
            return;
        _movementStatus = MovementStatus.Drag;
        _moving = true;
        ResumeUpdates();
        _grip = ToLayer(e.PressPosition) - Place;
        _edgeScroll.Begin(e.PressPosition);
        _screenPoint = e.Position;
        Dispatch(SysEventIdDef.GoodsMovingBegin, new GoodsViewMovingContext(EntityId, e.Position, _location, _movingLocation));
    }

    public void OnDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || _movementStatus != MovementStatus.Drag)
            return;
        Logger.Debug(LogTagDef.View, "GoodsView Moving, entity:{0}", EntityId);
        _screenPoint = e.Position;
        Follow();
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (_movementStatus != MovementStatus.Drag)
            return;
        Logger.Debug(LogTagDef.View, "GoodsView Moving, entity:{0}", EntityId);
        _screenPoint = e.Position;
        Follow();
        Drop();
    }

    /// <summary>A double click that harvests a field does not also open what the field shows next.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || e.IsSecondClick)
            return;
        Logger.Debug(LogTagDef.View, "GoodsView click, entity:{0} dragging:{1}", EntityId, e.Dragging);
        Dispatch(SysEventIdDef.GoodsClick, EntityId);
    }

    /// <summary>Follows the pointer in every frame of a drag, because the board may scroll under a pointer that is held still.</summary>
    public void Update()
    {
        if (_movementStatus == MovementStatus.Drag)
            Follow();
        else if (Place != _endPoint)
            Place =
                Vector2.DistanceSquared(Place, _endPoint) < DistanceThreshold
                    ? _endPoint
                    : Vector2.Lerp(Place, _endPoint, Math.Clamp(GameLoop.Current.Clock.Delta * Deceleration, 0, 1));
        else if (_moving)
        {
            _moving = false;
            Dispatch(SysEventIdDef.GoodsMovingComplete, EntityId);
        }
        else
            RestUntilMoved();
    }

    protected override void OnAwake()
    {
        _endPoint = Place;
        _location = _movingLocation = TilesUtils.PositionToTileLocation(Place + _locationOffset);
    }

    /// <summary>An item that is disabled during a drag is dropped on its own cell.</summary>
    protected override void OnDisabled()
    {
        if (_movementStatus != MovementStatus.Drag)
            return;
        UpdatePosition(_location);
        Drop();
    }

    private void Follow()
    {
        Place = ToLayer(_screenPoint) - _grip;
        _edgeScroll.Follow(_screenPoint);
        var cell = TilesUtils.PositionToTileLocation(Place + _locationOffset);
        if (cell == _movingLocation)
            return;
        UpdatePosition(cell);
        Dispatch(SysEventIdDef.GoodsMoving, new GoodsViewMovingContext(EntityId, _screenPoint, _location, cell));
    }

    private void Drop()
    {
        _movementStatus = MovementStatus.Idle;
        var drop = new GoodsViewMovingContext(EntityId, _screenPoint, _location, _movingLocation);
        Dispatch(SysEventIdDef.GoodsMovingEnd, drop);
        _edgeScroll.Stop();
        if (GameApp.Instance().GetEventDispatcher().DispatchVote((int)SysEventIdDef.GoodsMovingEnd, drop))
            _location = _movingLocation;
        else
            UpdatePosition(_location);
    }

    private void UpdatePosition(Cell cell)
    {
        _movingLocation = cell;
        _endPoint = TilesUtils.GetTileOrigin(cell);
        _moving = true;
        ResumeUpdates();
    }

    /// <summary>Converts a screen point to a local position in the goods layer.</summary>
    private Vector2 ToLayer(Vector2 screenPoint)
    {
        var world = GameApp.Instance().SceneCamera!.ScreenToWorld(screenPoint);
        var local = Transform.Parent?.ToLocal(world) ?? world;
        return new(local.X, local.Y);
    }

    private static void Dispatch(SysEventIdDef eventId, object context) =>
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)eventId, context);
}
