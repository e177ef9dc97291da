using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Lets the player drag an item over the board. It hangs from the pointer where it was taken; the cell below it counts. It knows no rules: at the
/// end it asks whether the item may stay, and glides to its cell or back.
/// </summary>
public sealed class GoodsMovement : Component, IUpdated, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    private const float Deceleration = 10;

    /// <summary>Squared distance at which a glide is over.</summary>
    private const float DistanceThreshold = .001f;

    private static readonly Vector2 _toTileCenter = new(TileDef.HalfTile.X, 0);

    private MovementStatus _movementStatus;
    private Cell _location,
        _movingLocation;
    private Vector2 _endPoint,
        _screenPoint,
        _boardSpeed;

    /// <summary>From the place of the item to the pointer.</summary>
    private Vector2 _grip;

    /// <summary>A glide is pending whose end is to be told.</summary>
    private bool _moving;

    public ulong EntityId { get; set; }

    /// <summary>One that cannot be dragged can still be tapped.</summary>
    public bool Movable { get; set; } = true;

    private Vector2 Place
    {
        get => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);
        set => Transform.LocalPosition = new(value, 0);
    }

    /// <summary>Glides to another cell. Not while the player holds the item, and not when it is on its way there.</summary>
    public bool Push(Cell cell)
    {
        if (_movementStatus != MovementStatus.Idle || _endPoint == TilesUtils.GetTileOrigin(cell))
            return false;
        _location = cell;
        GlideTo(cell);
        return true;
    }

    /// <summary>Jumps there.</summary>
    public void SetTilePosition(Cell cell)
    {
        _location = cell;
        GlideTo(cell);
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
        _screenPoint = e.Position;
        Dispatch(SysEventIdDef.GoodsMovingBegin, new GoodsViewMovingContext(EntityId, e.Position, _location, _movingLocation));
    }

    public void OnDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || _movementStatus != MovementStatus.Drag)
            return;
        _screenPoint = e.Position;
        Follow();
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (_movementStatus != MovementStatus.Drag)
            return;
        _screenPoint = e.Position;
        Follow();
        Drop();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount <= 1)
            Dispatch(SysEventIdDef.GoodsClick, EntityId);
    }

    /// <summary>The board may move below a pointer that stands still.</summary>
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
        _location = _movingLocation = TilesUtils.PositionToTileLocation(Place + _toTileCenter);
    }

    /// <summary>An item that vanishes from the player's hand lies where it lay.</summary>
    protected override void OnDisabled()
    {
        if (_movementStatus != MovementStatus.Drag)
            return;
        GlideTo(_location);
        Drop();
    }

    private void Follow()
    {
        Place = ToLayer(_screenPoint) - _grip;
        SetBoardSpeed(BoardUtils.CalculateSpeed(_screenPoint));
        var cell = TilesUtils.PositionToTileLocation(Place + _toTileCenter);
        if (cell == _movingLocation)
            return;
        GlideTo(cell);
        Dispatch(SysEventIdDef.GoodsMoving, new GoodsViewMovingContext(EntityId, _screenPoint, _location, cell));
    }

    private void Drop()
    {
        _movementStatus = MovementStatus.Idle;
        SetBoardSpeed(Vector2.Zero);
        var drop = new GoodsViewMovingContext(EntityId, _screenPoint, _location, _movingLocation);
        Dispatch(SysEventIdDef.GoodsMovingEnd, drop);
        if (GameApp.Instance().GetEventDispatcher().DispatchVote((int)SysEventIdDef.GoodsMovingEnd, drop))
            _location = _movingLocation;
        else
            GlideTo(_location);
    }

    private void GlideTo(Cell cell)
    {
        _movingLocation = cell;
        _endPoint = TilesUtils.GetTileOrigin(cell);
        _moving = true;
        ResumeUpdates();
    }

    private void SetBoardSpeed(Vector2 speed)
    {
        if (speed == _boardSpeed)
            return;
        _boardSpeed = speed;
        Dispatch(SysEventIdDef.BoardChangeSpeed, speed);
    }

    /// <summary>A point of the screen in the layer of goods.</summary>
    private Vector2 ToLayer(Vector2 screenPoint)
    {
        var world = GameApp.Instance().SceneCamera!.ScreenToWorld(screenPoint);
        var local = Transform.Parent?.ToLocal(world) ?? world;
        return new(local.X, local.Y);
    }

    private static void Dispatch(SysEventIdDef eventId, object context) =>
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)eventId, context);
}
