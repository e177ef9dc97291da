using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Lets the player drag something that floats over the board, such as a bubble. Disable it to forbid dragging.</summary>
public sealed class UIObjectMovement : Component, IUpdated, IBeginDrag, IDrag, IEndDrag
{
    private const float ReboundSeconds = .5f;

    // The margins that the object keeps from the border of its parent.
    [Field]
    private float _width;

    [Field]
    private float _height;

    /// <summary>Whether the object glides back when it is released outside the margins.</summary>
    [Field]
    private bool _isRebound;

    private readonly EdgeScroll _edgeScroll = new();
    private MovementStatus _movementStatus;
    private Vector2 _screenPoint,
        _limit;
    private Camera? _sceneCamera;
    private Tween? _rebound;
    private Vector3 _reboundEnd;
    private Action? _onBeginDrag,
        _onEndDrag;

    /// <summary>The local position at which the object lies, or will lie when it has glided back. Owners save this one.</summary>
    public Vector3 RestPosition => _rebound is { IsRunning: true } ? _reboundEnd : Transform.LocalPosition;

    /// <summary>Takes the camera and the size of the parent. Every drag begins with it, since owners move their object between canvases.</summary>
    public void Init()
    {
        _sceneCamera = GameApp.Instance().SceneCamera;
        _limit =
            _isRebound && Transform.Parent is RectTransform parent
                ? Vector2.Max(parent.Size / 2 - new Vector2(_width, _height), Vector2.Zero)
                : new(float.MaxValue);
    }

    /// <summary>Replaces the previous callback.</summary>
    public void AddBeginDragEvent(Action action) => _onBeginDrag = action;

    /// <inheritdoc cref="AddBeginDragEvent"/>
    public void AddEndDragEvent(Action action) => _onEndDrag = action;

    public void OnBeginDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || _movementStatus != MovementStatus.Idle)
            return;
        Init();
        _rebound?.Kill();
        (_movementStatus, _screenPoint) = (MovementStatus.Drag, e.Position);
        _edgeScroll.Begin(e.PressPosition);
        _onBeginDrag?.Invoke();
    }

    public void OnDrag(PointerEvent e)
    {
        if (GameLoop.Current.Input.TouchCount > 1 || _movementStatus != MovementStatus.Drag)
            return;
        _screenPoint = e.Position;
    }

    /// <summary>Follows in every frame, because the board may scroll under a pointer that is held still.</summary>
    public void Update()
    {
        if (_movementStatus != MovementStatus.Drag)
            return;
        _edgeScroll.Follow(_screenPoint);
        if (_sceneCamera!.ScreenToLocal(_screenPoint, Transform.Parent, out var local))
            Transform.LocalPosition = new(local, 1);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (_movementStatus != MovementStatus.Drag)
            return;
        _screenPoint = e.Position;
        Release();
    }

    /// <summary>An object that vanishes in the player's hand is released where it is.</summary>
    protected override void OnDisabled()
    {
        if (_movementStatus == MovementStatus.Drag)
            Release();
    }

    private void Release()
    {
        Update();
        _movementStatus = MovementStatus.Idle;
        _edgeScroll.Stop();
        var place = Transform.LocalPosition;
        _reboundEnd = Vector3.Clamp(place, new(-_limit, 1), new(_limit, 1));
        if (_reboundEnd != place)
            _rebound = Transform.TweenLocalPosition(_reboundEnd, ReboundSeconds);
        _onEndDrag?.Invoke();
    }
}
