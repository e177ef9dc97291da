using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Moves the camera over the board: the player drags the ground, turns the wheel or spreads two fingers; the game sends it to a place; and it
/// moves on while something is held near the edge of the screen. It never looks beyond the board.
/// </summary>
public sealed class BoardMovement : Component, IStarted, IUpdated, IBeginDrag, IDrag, IEndDrag
{
    private const float DefaultDeceleration = 8;

    /// <summary>For a whole unit of the wheel's axis, which is ten notches.</summary>
    private const float ScaleSpeed = 2.5f;

    /// <summary>For a unit between the fingers.</summary>
    private const float TouchScaleSpeed = .01f;

    [Field]
    private Camera _eyeCamera = null!;

    /// <summary>Width and height of what may be seen, about the middle of the world.</summary>
    [Field]
    private Vector2 _bounds;

    // Half the height of the view.
    [Field]
    private float _viewScale = 5;

    [Field]
    private float _viewScaleMin = 5;

    [Field]
    private float _viewScaleMax = 9.5f;

    private float _deceleration = DefaultDeceleration;
    private Vector2 _positionMax,
        _startCameraPoint,
        _endCameraPoint,
        _speed;
    private MovementStatus _movementStatus;
    private bool _enableBroad = true;

    /// <summary>Between the fingers at the last step of a pinch; 0 without one.</summary>
    private float _pinch;
    private uint _speedListener;

    private Vector2 Place
    {
        get => new(_eyeCamera.Transform.Position.X, _eyeCamera.Transform.Position.Y);
        set => _eyeCamera.Transform.Position = new(value, _eyeCamera.Transform.Position.Z);
    }

    /// <summary>The camera glides there: with a deceleration of 3 at leisure, with 8 at once.</summary>
    public void SetEndCameraPoint(Vector3 point, float deceleration)
    {
        _endCameraPoint = Clamp(new(point.X, point.Y));
        _deceleration = deceleration;
    }

    /// <summary>1 from close by, less from afar.</summary>
    public float GetScale() => _viewScaleMin / _viewScale;

    /// <summary>Whether the player can move the camera: by dragging, by zooming, or by holding something near the edge of the screen.</summary>
    public void SetEnabledBroadChanged(bool isEnabled)
    {
        _enableBroad = isEnabled;
        if (!isEnabled)
            (_speed, _movementStatus) = (Vector2.Zero, MovementStatus.Idle);
    }

    public void Start()
    {
        _endCameraPoint = Place;
        SetScale(_viewScale);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || _movementStatus != MovementStatus.Idle)
            return;
        _movementStatus = MovementStatus.Drag;
        _startCameraPoint = Place;
    }

    /// <summary>The point that was touched stays below the finger.</summary>
    public void OnDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount <= 1 && _movementStatus == MovementStatus.Drag)
            _endCameraPoint = Clamp(_startCameraPoint + ToWorld(e.PressPosition) - ToWorld(e.Position));
    }

    public void OnEndDrag(PointerEvent e)
    {
        OnDrag(e);
        _movementStatus = MovementStatus.Idle;
    }

    public void Update()
    {
        var input = GameLoop.Current.Input;
        Pinch(input.Touches);
        if (input.WheelAxis != 0)
            Zoom(_viewScale - input.WheelAxis * ScaleSpeed, input.Position);
        if (_speed != Vector2.Zero)
            Place = _endCameraPoint = Clamp(Place - _speed * (GameLoop.Current.Clock.Delta * 60));
        else if (Vector2.DistanceSquared(Place, _endCameraPoint) < 1e-10f)
            _deceleration = DefaultDeceleration;
        else
            Place = Vector2.Lerp(Place, _endCameraPoint, Math.Clamp(_deceleration * GameLoop.Current.Clock.Delta, 0, 1));
    }

    protected override void OnEnabled() =>
        _speedListener = GameApp.Instance().GetEventDispatcher().AddEventListener(OnChangeBoardSpeed, (int)SysEventIdDef.BoardChangeSpeed);

    protected override void OnDisabled() => GameApp.Instance().GetEventDispatcher().RemoveEventListener(_speedListener);

    private void OnChangeBoardSpeed(IEvent e) => _speed = _enableBroad && e.TryGetContext<Vector2>(out var speed) ? speed : Vector2.Zero;

    private void Pinch(IReadOnlyList<Touch> touches)
    {
        if (touches.Count < 2)
        {
            _pinch = 0;
            return;
        }
        float distance = Vector2.Distance(touches[0].Position, touches[1].Position);
        if (_pinch > 0 && distance != _pinch)
            Zoom(_viewScale - (distance - _pinch) * TouchScaleSpeed, (touches[0].Position + touches[1].Position) / 2);
        _pinch = distance;
        _movementStatus = MovementStatus.Idle;
    }

    /// <summary>What lies at the point stays there.</summary>
    private void Zoom(float scale, Vector2 screenPoint)
    {
        if (!_enableBroad)
            return;
        var before = ToWorld(screenPoint);
        SetScale(scale);
        Place = _endCameraPoint = Clamp(Place + before - ToWorld(screenPoint));
        _movementStatus = MovementStatus.Idle;
    }

    private void SetScale(float scale)
    {
        _viewScale = _eyeCamera.Size = Math.Clamp(scale, _viewScaleMin, _viewScaleMax);
        // Where more fits on the screen than there is, the board stands in the middle.
        var view = new Vector2(_viewScale * ScreenSize.Width / ScreenSize.Height, _viewScale);
        _positionMax = Vector2.Max(_bounds / 2 - view, Vector2.Zero);
    }

    private Vector2 Clamp(Vector2 point) => Vector2.Clamp(point, -_positionMax, _positionMax);

    private Vector2 ToWorld(Vector2 screenPoint)
    {
        var world = _eyeCamera.ScreenToWorld(screenPoint);
        return new(world.X, world.Y);
    }
}
