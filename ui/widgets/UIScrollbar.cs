using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// A track along which the child "Handle" is dragged; a press on the track moves the handle there. With <c>scroll="Path"</c> it is
/// bound to that scroll view, and the handle's length matches the visible fraction of the content.
/// </summary>
public class UIScrollbar : Control, IPointerDown, IDrag, IUpdated
{
    /// <summary>The shortest handle, as a fraction of the track, so that it can still be gripped in a long list.</summary>
    private const float LeastSize = .08f;

    [Field]
    private Direction _direction;

    [Field]
    private float _value;

    [Field("handle")]
    private float _size = .2f;

    [Field]
    private ScrollRect? _scroll;
    private RectTransform? _handle;

    /// <summary>The distance from the handle's start to the pointer, as a fraction of the track.</summary>
    private float _grip;

    public Signal<float> Changed { get; } = new();

    /// <summary>0 is the left or lower end, 1 the right or upper one.</summary>
    public float Value
    {
        get => _value;
        set
        {
            if (Show(value) && _scroll != null)
                _scroll.NormalizedPosition = _scroll.NormalizedPosition.WithElement(Axis, _value);
        }
    }

    /// <summary>The length of the handle, as a fraction of the track.</summary>
    public float Size
    {
        get => _size;
        set
        {
            _size = Math.Clamp(value, LeastSize, 1);
            PlaceHandle();
        }
    }

    private int Axis => _direction == Direction.Vertical ? 1 : 0;
    private float HandleStart => _value * (1 - _size);

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (PartAt(e) is not { } part)
            return;
        _grip = part >= HandleStart && part <= HandleStart + _size ? part - HandleStart : _size / 2;
        OnDrag(e);
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (_size < 1 && PartAt(e) is { } part)
            Value = (part - _grip) / (1 - _size);
    }

    public virtual void Update()
    {
        if (_scroll == null || _scroll is not { Viewport: { } viewport, Content: { } content })
            return;
        Size = content.Size[Axis] > 0 ? viewport.Size[Axis] / content.Size[Axis] : 1;
        Show(_scroll.NormalizedPosition[Axis]);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _handle = Object.Find("Handle")?.Rect;
        PlaceHandle();
    }

    /// <summary>Returns false when the value did not change.</summary>
    private bool Show(float value)
    {
        value = Math.Clamp(value, 0, 1);
        if (value == _value)
            return false;
        _value = value;
        PlaceHandle();
        Changed.Raise(value);
        return true;
    }

    private void PlaceHandle()
    {
        if (_handle == null)
            return;
        _handle.AnchorMin = _handle.AnchorMin.WithElement(Axis, HandleStart);
        _handle.AnchorMax = _handle.AnchorMax.WithElement(Axis, HandleStart + _size);
        _handle.SizeDelta = _handle.SizeDelta.WithElement(Axis, 0);
        _handle.AnchoredPosition = _handle.AnchoredPosition.WithElement(Axis, 0);
    }

    private float? PartAt(PointerEvent e) =>
        Interactable && Transform is RectTransform track && track.Size[Axis] > 0 && e.TryGetLocal(track, out var local)
            ? (local[Axis] - track.Rect.Min[Axis]) / track.Size[Axis]
            : null;
}
