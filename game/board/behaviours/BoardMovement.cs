using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Pans and zooms the board camera: by drag, wheel or pinch, by scripted glides, and by edge scrolling during a drag. The view never leaves
/// the board's bounds.
/// </summary>
public sealed class BoardMovement : Component, IStarted, IUpdated, IBeginDrag, IDrag, IEndDrag
{
    private const float DefaultDeceleration = 8;

    /// <summary>Zoom change per unit of the wheel axis, which is ten notches.</summary>
    private const float ScaleSpeed = 2.5f;

    /// <summary>Zoom change per screen unit of change in the distance between the fingers.</summary>
    private const float TouchScaleSpeed = .01f;

    [Field]
    private Camera _eyeCamera = null!;

    /// <summary>The size of the rectangle that the camera may show, centred on the world origin.</summary>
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

    /// <summary>The distance between the fingers at the previous pinch step; 0 when no pinch is running.</summary>
    private float _pinch;
    private uint _speedListener;

    private Vector2 Place
    {
        get => new(_eyeCamera.Transform.Position.X, _eyeCamera.Transform.Position.Y);
        set => _eyeCamera.Transform.Position = new(value, _eyeCamera.Transform.Position.Z);
    }

    /// <summary>Starts a glide to the point. A deceleration of 3 is slow, 8 is quick.</summary>
    public void SetEndCameraPoint(Vector3 point, float deceleration)
    {
        _endCameraPoint = new(point.X, point.Y);
        ClampEndPoint();
        _deceleration = deceleration;
    }

    public void ClampEndPoint() => _endCameraPoint = Clamp(_endCameraPoint);

    /// <summary>1 at the closest zoom, smaller when zoomed out.</summary>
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
        UpdatePositionBounds();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || _movementStatus != MovementStatus.Idle)
            return;
        _movementStatus = MovementStatus.Drag;
        _startCameraPoint = Place;
    }

    /// <summary>Keeps the point of the board that was pressed under the pointer.</summary>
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
        Pinch(GameLoop.Current.Input.Touches);
        ChangeScaleByMouse();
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

    private void ChangeScaleByMouse()
    {
        var input = GameLoop.Current.Input;
        if (input.WheelAxis != 0)
            Zoom(_viewScale - input.WheelAxis * ScaleSpeed, input.Position);
    }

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

    /// <summary>Zooms so that the point of the board under the screen point stays in place.</summary>
    private void Zoom(float scale, Vector2 screenPoint)
    {
        if (!_enableBroad)
            return;
        var before = ToWorld(screenPoint);
        SetScale(scale);
        _endCameraPoint = Place + before - ToWorld(screenPoint);
        ScaleApply();
        _movementStatus = MovementStatus.Idle;
    }

    private void SetScale(float scale) => _viewScale = _eyeCamera.Size = Math.Clamp(scale, _viewScaleMin, _viewScaleMax);

    /// <summary>A new zoom changes the bounds, so the camera jumps inside them without a glide.</summary>
    private void ScaleApply()
    {
        UpdatePositionBounds();
        ClampEndPoint();
        Place = _endCameraPoint;
    }

    private void UpdatePositionBounds()
    {
        var view = new Vector2(_viewScale * ScreenSize.Width / ScreenSize.Height, _viewScale);
        _positionMax = Vector2.Max(_bounds / 2 - view, Vector2.Zero); // a board that is smaller than the view is centred
        Logger.Debug(
            LogTagDef.View,
            "Bounds half size:{0} View half size:({1}, {2}), positionMin:{3} positionMax:{4} scale:{5}",
            _bounds / 2,
            view.X,
            view.Y,
            -_positionMax,
            _positionMax,
            _viewScale
        );
    }

    private Vector2 Clamp(Vector2 point) => Vector2.Clamp(point, -_positionMax, _positionMax);

    private Vector2 ToWorld(Vector2 screenPoint)
    {
        var world = _eyeCamera.ScreenToWorld(screenPoint);
        return new(world.X, world.Y);
    }
}
