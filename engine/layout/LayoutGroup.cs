using System.Numerics;

namespace GameEngine;

/// <summary>
/// Lays out the children of its object. Axis 0 is the width, axis 1 the height. A pass measures and places horizontally first and then
/// vertically, because heights may depend on widths. If an object has several groups, the last one is used.
/// </summary>
public abstract class LayoutGroup : Component, ILayoutElement, IFitter, IRectResized
{
    [Field("pad")]
    private Edges _padding;

    [Field("align")]
    private Alignment _alignment = Alignment.Center;

    [Field]
    private string _fit = "";
    private LayoutNeeds _width = LayoutNeeds.None,
        _height = LayoutNeeds.None;
    private Vector2 _sizeLaidOut = new(float.NaN);

    public Edges Padding
    {
        get => _padding;
        set => Set(ref _padding, value);
    }
    public Alignment Alignment
    {
        get => _alignment;
        set => Set(ref _alignment, value);
    }

    /// <summary>The axes ("x", "y" or both) on which the object takes the size of its content. See <see cref="Fitter"/>.</summary>
    public string Fit
    {
        get => _fit;
        set => Set(ref _fit, value);
    }

    public float MinWidth => _width.Min;
    public float PreferredWidth => _width.Preferred;
    public float FlexibleWidth => _width.Flexible;
    public float MinHeight => _height.Min;
    public float PreferredHeight => _height.Preferred;
    public float FlexibleHeight => _height.Flexible;

    protected RectTransform Rect => (RectTransform)Transform;

    /// <summary>Computes the group's size requirements on an axis and stores them with <see cref="SetNeeds"/>.</summary>
    protected internal abstract void Measure(int axis);

    /// <summary>Places the children on an axis. The group's own size is final by then.</summary>
    protected internal abstract void Place(int axis);

    /// <summary>Queues a layout pass for the end of the frame.</summary>
    public void MarkDirty()
    {
        if (IsLive && Transform is RectTransform rect)
            GameLoop.Current.Layout.MarkDirty(rect);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkDirty();
    }

    protected void SetNeeds(int axis, float min, float preferred, float flexible) =>
        (axis == 0 ? ref _width : ref _height) = new(min, Math.Max(min, preferred), flexible);

    /// <summary>The requirements last stored with <see cref="SetNeeds"/>.</summary>
    protected LayoutNeeds Needs(int axis) => axis == 0 ? _width : _height;

    protected float PaddingSum(int axis) => axis == 0 ? _padding.Horizontal : _padding.Vertical;

    /// <summary>0 at the left or the top, 0.5 in the middle, 1 at the right or the bottom.</summary>
    protected float AlignmentFactor(int axis) => (axis == 0 ? (int)_alignment % 3 : (int)_alignment / 3) / 2f;

    /// <summary>The offset from the left or top edge at which content of this length starts.</summary>
    protected float StartOffset(int axis, float length) =>
        (axis == 0 ? _padding.Left : _padding.Top) + (Rect.Size[axis] - length - PaddingSum(axis)) * AlignmentFactor(axis);

    /// <summary>Collects the children that take part in the layout: the active ones that are not marked free.</summary>
    protected void GetChildren(List<RectTransform> children)
    {
        children.Clear();
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform { Object.Active: true } child && !IsFree(child))
                children.Add(child);
    }

    private static bool IsFree(RectTransform child) => child.GetComponent<LayoutItem>() is { Free: true, Enabled: true };

    /// <summary>The child's own size, before any group resized it.</summary>
    protected float OwnSize(RectTransform child, int axis)
    {
        if (LayoutQueue.Fits(child, axis) && LayoutNeeds.Of(child, axis).Preferred is >= 0 and var fitted)
            return fitted;
        float size = child.Size[axis];
        return size == child.Layout.Given[axis] ? child.Layout.Own[axis] : size;
    }

    /// <summary>
    /// Anchors a child to the upper left corner and places it at this offset from the left or top edge, keeping its size.
    /// </summary>
    protected void PlaceChild(RectTransform child, int axis, float position)
    {
        float size = child.Size[axis],
            corner = axis == 0 ? 0 : 1;
        child.AnchorMin = child.AnchorMin.WithElement(axis, corner);
        child.AnchorMax = child.AnchorMax.WithElement(axis, corner);
        child.SizeDelta = child.SizeDelta.WithElement(axis, size);
        float pivot = axis == 0 ? position + size * child.Pivot.X : -position - size * (1 - child.Pivot.Y);
        child.AnchoredPosition = child.AnchoredPosition.WithElement(axis, pivot);
    }

    /// <summary>Places a child and also sets its size on that axis.</summary>
    protected void PlaceChild(RectTransform child, int axis, float position, float size)
    {
        float own = OwnSize(child, axis);
        child.SetSize(axis, size);
        PlaceChild(child, axis, position);
        child.Layout.Given = child.Layout.Given.WithElement(axis, child.Size[axis]);
        child.Layout.Own = child.Layout.Own.WithElement(axis, own);
    }

    public virtual void OnRectResized()
    {
        if (Rect.Size != _sizeLaidOut)
            MarkDirty();
    }

    internal void RememberSize() => _sizeLaidOut = Rect.Size;

    bool IFitter.Fits(int axis) => _fit.Contains(axis == 0 ? 'x' : 'y');

    protected override void OnEnabled()
    {
        if (Transform is RectTransform rect)
            rect.Layout.HasLayout = true;
        MarkDirty();
    }

    protected override void OnDisabled()
    {
        if (Transform is RectTransform rect)
            GameLoop.Current.Layout.MarkDirty(rect);
    }
}
