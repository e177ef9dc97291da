using System.Numerics;

namespace GameEngine;

/// <summary>
/// A scroll view. It moves its content, the first child of the child "Viewport", by dragging with inertia and by the mouse wheel.
/// </summary>
public class ScrollRect : Component, ITouchArea, IPossibleDrag, IBeginDrag, IDrag, IEndDrag, IWheel, IUpdated
{
    private const float UnitsPerNotch = 90;

    /// <summary>The decay rates per second of inertia, of the return from beyond an edge, and of a wheel step.</summary>
    private const float Friction = 2.5f,
        ReturnRate = 14,
        WheelRate = 18;

    /// <summary>The distance and the speed below which movement is ignored.</summary>
    private const float MinDistance = .05f,
        MinSpeed = 8;

    [Field]
    private Direction _direction;

    [Field("touch")]
    private bool _takesTouches = true;

    /// <summary>When false, only the items receive touches, and touches between them pass through.</summary>
    [Field]
    private bool _area = true;
    private RectTransform? _viewport,
        _content;
    private bool _horizontal,
        _vertical,
        _isDragged;
    private Vector2 _velocity,
        _wheelRemaining,
        _grip,
        _lastOffset = new(float.NaN);

    /// <summary>Raised once in every frame in which the content has moved, with <see cref="NormalizedPosition"/>.</summary>
    public Signal<Vector2> Scrolled { get; } = new();

    public bool Horizontal
    {
        get => _horizontal;
        set => _horizontal = value;
    }
    public bool Vertical
    {
        get => _vertical;
        set => _vertical = value;
    }

    /// <summary>When false, the content does not scroll, and touches and drags go to other objects.</summary>
    public bool TakesTouches
    {
        get => _takesTouches;
        set => _takesTouches = value;
    }

    bool ITouchArea.TakesTouches => _takesTouches && _area;

    public RectTransform? Viewport
    {
        get => _viewport;
        set => Watch(ref _viewport, value);
    }

    public RectTransform? Content
    {
        get => _content;
        set
        {
            Watch(ref _content, value);
            MovePivotToStart();
        }
    }

    /// <summary>0 is the left end and the lower end, 1 the right and the upper one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Vector2 offset = Offset,
                way = MaxOffset;
            return new(way.X > 0 ? offset.X / way.X : 0, way.Y > 0 ? 1 - offset.Y / way.Y : 1);
        }
        set
        {
            Stop();
            Offset = new Vector2(value.X, 1 - value.Y) * MaxOffset;
        }
    }

    public float HorizontalNormalizedPosition
    {
        get => NormalizedPosition.X;
        set => NormalizedPosition = NormalizedPosition with { X = value };
    }
    public float VerticalNormalizedPosition
    {
        get => NormalizedPosition.Y;
        set => NormalizedPosition = NormalizedPosition with { Y = value };
    }

    private bool IsReady => _viewport != null && _content != null;

    /// <summary>How far the content is scrolled from its start, to the left and upwards.</summary>
    private Vector2 Offset
    {
        get
        {
            if (!IsReady)
                return default;
            Rect view = _viewport!.Rect,
                content = ContentArea;
            return new(view.Left - content.Left, content.Top - view.Top);
        }
        set
        {
            if (!IsReady)
                return;
            var step = value - Offset;
            _content!.AnchoredPosition += new Vector2(_horizontal ? -step.X : 0, _vertical ? step.Y : 0);
        }
    }

    /// <summary>The largest offset.</summary>
    private Vector2 MaxOffset => IsReady ? Vector2.Max(Vector2.Zero, ContentArea.Size - _viewport!.Size) : default;

    private Rect ContentArea
    {
        get
        {
            var (rect, place, scale) = (_content!.Rect, _content.LocalPosition, _content.LocalScale);
            return new(place.X + rect.X * scale.X, place.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    /// <summary>Stops inertia and wheel scrolling.</summary>
    public void Stop() => _velocity = _wheelRemaining = default;

    public virtual void OnPossibleDrag(PointerEvent e) => Stop();

    public virtual void OnBeginDrag(PointerEvent e)
    {
        _isDragged = _takesTouches && IsReady && !BelongsToOuter(e.Position - e.PressPosition) && e.TryGetLocal(_viewport!, out _grip);
        if (!_isDragged)
            e.PassOn();
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!_isDragged || !IsReady || !e.TryGetLocal(_viewport!, out var at))
            return;
        var step = new Vector2(_grip.X - at.X, at.Y - _grip.Y);
        _grip = at;
        Vector2 offset = Offset,
            way = MaxOffset,
            beyond = offset - Vector2.Clamp(offset, Vector2.Zero, way);
        for (int axis = 0; axis < 2; axis++)
            if (way[axis] == 0)
                step[axis] = 0;
            else if (beyond[axis] * step[axis] > 0) // resistance grows beyond the edge
                step[axis] *= Math.Max(0, .5f - Math.Abs(beyond[axis]) / _viewport!.Size[axis]);
        Offset = offset + step;
    }

    public virtual void OnEndDrag(PointerEvent e) => _isDragged = false;

    public virtual void OnWheel(PointerEvent e)
    {
        Vector2 offset = Offset,
            way = MaxOffset,
            turned = new(-e.Notches * UnitsPerNotch);
        var aim = Vector2.Clamp(
            offset + _wheelRemaining + new Vector2(_horizontal && !_vertical ? turned.X : 0, _vertical ? turned.Y : 0),
            Vector2.Zero,
            way
        );
        if (!_takesTouches || Vector2.Distance(aim, offset) < MinDistance)
            e.PassOn();
        else
            (_velocity, _wheelRemaining) = (default, aim - offset);
    }

    public virtual void Update()
    {
        if (!IsReady)
            return;
        float seconds = GameLoop.Current.Clock.RealDelta;
        var offset = Offset;
        if (float.IsNaN(_lastOffset.X))
            _lastOffset = offset;
        if (_isDragged && seconds > 0)
            _velocity = Vector2.Lerp(_velocity, (offset - _lastOffset) / seconds, Math.Min(1, seconds * 12));
        else if (!_isDragged)
            Glide(ref offset, seconds);
        if (Vector2.Distance(offset, _lastOffset) < MinDistance)
            return;
        _lastOffset = offset;
        Scrolled.Raise(NormalizedPosition);
    }

    protected override void OnAwake()
    {
        (_horizontal, _vertical) = (_direction == Direction.Horizontal, _direction == Direction.Vertical);
        if (_takesTouches && GetComponent<Graphic>() is { } picture)
            picture.TakesTouches = true;
        Viewport ??= Object.Find("Viewport")?.Rect;
        Content ??= Viewport is { ChildCount: > 0 } window ? window.GetChild(0) as RectTransform : null;
    }

    protected override void OnDisabled()
    {
        _isDragged = false;
        Stop();
    }

    private void Glide(ref Vector2 offset, float seconds)
    {
        var from = offset;
        var inside = Vector2.Clamp(offset, Vector2.Zero, MaxOffset);
        for (int axis = 0; axis < 2; axis++)
        {
            float beyond = offset[axis] - inside[axis];
            if (beyond != 0)
            {
                _velocity[axis] = 0;
                offset[axis] = Math.Abs(beyond) < .5f ? inside[axis] : inside[axis] + beyond * MathF.Exp(-ReturnRate * seconds);
            }
            offset[axis] += _velocity[axis] * seconds;
        }
        _velocity *= MathF.Exp(-Friction * seconds);
        if (_velocity.Length() < MinSpeed)
            _velocity = default;
        var turned = _wheelRemaining.Length() < .5f ? _wheelRemaining : _wheelRemaining * (1 - MathF.Exp(-WheelRate * seconds));
        _wheelRemaining -= turned;
        offset += turned;
        if (offset != from)
            Offset = offset;
    }

    /// <summary>Whether a drag across this list should go to an enclosing list that scrolls in that direction.</summary>
    private bool BelongsToOuter(Vector2 way)
    {
        bool isSideways = Math.Abs(way.X) > Math.Abs(way.Y);
        if (isSideways ? _horizontal : _vertical)
            return false;
        for (var at = Transform.Parent; at is not null; at = at.Parent)
            if (
                at.Object.GetComponent<ScrollRect>() is { IsLive: true, _takesTouches: true } outer
                && (isSideways ? outer._horizontal : outer._vertical)
            )
                return true;
        return false;
    }

    /// <summary>Moves the content's pivot to its start edge, so that adding or removing rows does not shift the visible ones.</summary>
    private void MovePivotToStart()
    {
        if (_content == null)
            return;
        var pivot = new Vector2(_horizontal ? 0 : _content.Pivot.X, _vertical ? 1 : _content.Pivot.Y);
        _content.AnchoredPosition += (pivot - _content.Pivot) * _content.SizeDelta;
        _content.Pivot = pivot;
    }

    private void Watch(ref RectTransform? field, RectTransform? value)
    {
        if (field != null)
            field.GetComponent<SizeWatcher>()?.Resized.Remove(KeepInside);
        field = value;
        if (value != null)
            value.Object.GetOrAddComponent<SizeWatcher>().Resized.Add(KeepInside);
    }

    /// <summary>Clamps the offset when the content or the viewport is resized.</summary>
    private void KeepInside()
    {
        if (!_isDragged && IsReady)
            Offset = Vector2.Clamp(Offset, Vector2.Zero, MaxOffset);
    }
}
