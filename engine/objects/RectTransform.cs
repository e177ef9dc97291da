using System.Numerics;

namespace GameEngine;

/// <summary>
/// The rectangle of a UI object. Its corners follow two anchors, given as fractions of the parent's rectangle. The pivot, a fraction of its
/// own rectangle, is the point that is positioned and about which it rotates and scales.
/// </summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 _middle = new(.5f);

    [Field]
    private Vector2 _anchorMin = _middle;

    [Field]
    private Vector2 _anchorMax = _middle;

    [Field]
    private Vector2 _pivot = _middle;

    [Field]
    private Vector2 _anchoredPosition;

    [Field]
    private Vector2 _sizeDelta = new(100);

    [Field]
    private float _z;
    private Vector2 _size;
    private Vector2 _reportedSize = new(float.NaN);
    private bool _resizeWatched;

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Resize(ref _anchorMin, value);
    }
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Resize(ref _anchorMax, value);
    }
    public Vector2 Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>The offset of the pivot from the anchor point.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Set(ref _anchoredPosition, value);
    }

    /// <summary>The size minus the distance between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Resize(ref _sizeDelta, value);
    }

    internal LayoutState Layout;

    public Vector2 Size
    {
        get
        {
            Settle();
            return _size;
        }
    }

    /// <summary>The rectangle in local units, with the pivot at the origin.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            Settle();
            return PlaceBelowParent();
        }
        set
        {
            if (IsDestroyed)
                return;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint();
            Set(ref _z, value.Z);
        }
    }

    /// <summary>Sets the resulting width, whatever the anchors are.</summary>
    public void SetWidth(float width) => SizeDelta = _sizeDelta with { X = width - ParentSize.X * (_anchorMax.X - _anchorMin.X) };

    public void SetHeight(float height) => SizeDelta = _sizeDelta with { Y = height - ParentSize.Y * (_anchorMax.Y - _anchorMin.Y) };

    internal void SetSize(int axis, float size)
    {
        if (axis == 0)
            SetWidth(size);
        else
            SetHeight(size);
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector2> corners)
    {
        var rect = Rect;
        ref readonly var world = ref World;
        corners[0] = Vector2.Transform(rect.Min, world);
        corners[1] = Vector2.Transform(new(rect.Left, rect.Top), world);
        corners[2] = Vector2.Transform(rect.Max, world);
        corners[3] = Vector2.Transform(new(rect.Right, rect.Bottom), world);
    }

    private Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    private Vector2 AnchorPoint()
    {
        var at = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
        return Parent is RectTransform parent ? parent.Rect.Min + parent.Size * at : Vector2.Zero;
    }

    private protected override Vector3 PlaceBelowParent()
    {
        _size = ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;
        return new(AnchorPoint() + _anchoredPosition, _z);
    }

    private void Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value) || IsDestroyed)
            return;
        field = value;
        MarkDirty();
    }

    /// <summary>Also tells the parent's layout, because a resized child moves its siblings.</summary>
    private void Resize(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        Set(ref field, value);
        if (Parent is RectTransform { Layout.HasLayout: true } parent)
            GameLoop.Current.Layout.ChildResized(parent);
    }

    internal override void ChildrenChanged()
    {
        base.ChildrenChanged();
        if (Layout.HasLayout)
            GameLoop.Current.Layout.MarkDirty(this);
    }

    /// <summary>Starts reporting size changes to the object's <see cref="IRectResized"/> components.</summary>
    internal void WatchSize()
    {
        _resizeWatched = true;
        GameLoop.Current.Layout.CheckSize(this);
    }

    private protected override void OnMarkedDirty()
    {
        if (_resizeWatched)
            GameLoop.Current.Layout.CheckSize(this);
    }

    internal void ReportSize()
    {
        if (IsDestroyed || Size == _reportedSize)
            return;
        _reportedSize = Size;
        for (int i = 0; i < Object.Components.Count; i++)
            if (Object.Components[i] is IRectResized component && Object.Components[i].IsAwake) // the components of a prototype never awake
                Guard.Run(component, static c => c.OnRectResized());
    }
}
