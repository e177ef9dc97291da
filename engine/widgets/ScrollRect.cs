using System.Numerics;

namespace GameEngine;

/// <summary>
/// Moves the first thing in its child "Viewport", mostly called "Content", behind this window: by dragging, with a little glide afterwards,
/// and with the wheel.
/// </summary>
public class ScrollRect : Component, ITouchArea, IPossibleDrag, IBeginDrag, IDrag, IEndDrag, IWheel, IUpdated
{
    private const float UnitsPerNotch = 90;

    /// <summary>How quickly a glide ends, the content returns from beyond its edge, and a turn of the wheel is carried out; all per second.</summary>
    private const float Friction = 2.5f,
        Return = 14,
        WheelPace = 18;

    /// <summary>Units, and units a second, that nobody sees.</summary>
    private const float Nothing = .05f,
        Standstill = 8;

    [Field]
    private Direction _direction;

    [Field("touch")]
    private bool _takesTouches = true;

    /// <summary>False: only its items take touches, and the empty room between them passes them on.</summary>
    [Field]
    private bool _area = true;
    private RectTransform? _viewport,
        _content;
    private bool _horizontal,
        _vertical,
        _isDragged;
    private Vector2 _velocity,
        _wheelWay,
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

    /// <summary>Without it the content stands still, and touches and drags go to what lies behind and above.</summary>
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
            HangOnStart();
        }
    }

    /// <summary>0 is the left end and the lower end, 1 the right and the upper one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Vector2 offset = Offset,
                way = Way;
            return new(way.X > 0 ? offset.X / way.X : 0, way.Y > 0 ? 1 - offset.Y / way.Y : 1);
        }
        set
        {
            Stop();
            Offset = new Vector2(value.X, 1 - value.Y) * Way;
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

    /// <summary>How far the content has moved from its start: to the left and up.</summary>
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
    private Vector2 Way => IsReady ? Vector2.Max(Vector2.Zero, ContentArea.Size - _viewport!.Size) : default;

    private Rect ContentArea
    {
        get
        {
            var (rect, place, scale) = (_content!.Rect, _content.LocalPosition, _content.LocalScale);
            return new(place.X + rect.X * scale.X, place.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    /// <summary>Ends the glide.</summary>
    public void Stop() => _velocity = _wheelWay = default;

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
            way = Way,
            beyond = offset - Vector2.Clamp(offset, Vector2.Zero, way);
        for (int axis = 0; axis < 2; axis++)
            if (way[axis] == 0)
                step[axis] = 0;
            else if (beyond[axis] * step[axis] > 0) // the further out, the harder it is
                step[axis] *= Math.Max(0, .5f - Math.Abs(beyond[axis]) / _viewport!.Size[axis]);
        Offset = offset + step;
    }

    public virtual void OnEndDrag(PointerEvent e) => _isDragged = false;

    public virtual void OnWheel(PointerEvent e)
    {
        Vector2 offset = Offset,
            way = Way,
            turned = new(-e.Notches * UnitsPerNotch);
        var aim = Vector2.Clamp(
            offset + _wheelWay + new Vector2(_horizontal && !_vertical ? turned.X : 0, _vertical ? turned.Y : 0),
            Vector2.Zero,
            way
        );
        if (!_takesTouches || Vector2.Distance(aim, offset) < Nothing)
            e.PassOn();
        else
            (_velocity, _wheelWay) = (default, aim - offset);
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
        if (Vector2.Distance(offset, _lastOffset) < Nothing)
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
        var inside = Vector2.Clamp(offset, Vector2.Zero, Way);
        for (int axis = 0; axis < 2; axis++)
        {
            float beyond = offset[axis] - inside[axis];
            if (beyond != 0)
            {
                _velocity[axis] = 0;
                offset[axis] = Math.Abs(beyond) < .5f ? inside[axis] : inside[axis] + beyond * MathF.Exp(-Return * seconds);
            }
            offset[axis] += _velocity[axis] * seconds;
        }
        _velocity *= MathF.Exp(-Friction * seconds);
        if (_velocity.Length() < Standstill)
            _velocity = default;
        var turned = _wheelWay.Length() < .5f ? _wheelWay : _wheelWay * (1 - MathF.Exp(-WheelPace * seconds));
        _wheelWay -= turned;
        offset += turned;
        if (offset != from)
            Offset = offset;
    }

    /// <summary>A drag across the list is meant for a list around it, if that one goes this way.</summary>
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

    /// <summary>The content grows away from its start, so that rows come and go without moving what is seen, and 0, 0 is the start.</summary>
    private void HangOnStart()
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

    /// <summary>A list that has got shorter is never seen beyond its end.</summary>
    private void KeepInside()
    {
        if (!_isDragged && IsReady)
            Offset = Vector2.Clamp(Offset, Vector2.Zero, Way);
    }
}
