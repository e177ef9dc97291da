using System.Numerics;

namespace GameEngine;

/// <summary>
/// A progress bar or slider. The image of the child "Fill" is filled up to the value, and the child "Handle" is placed there. With
/// <c>touch="true"</c> the player can drag it.
/// </summary>
public class Slider : Component, ITouchArea, IPointerDown, IBeginDrag, IDrag
{
    [Field]
    private float _min;

    [Field]
    private float _max = 1;

    [Field]
    private float _value;

    [Field]
    private Direction _direction;

    [Field("touch")]
    private bool _takesTouches;

    public Signal<float> Changed { get; } = new();

    public float Min
    {
        get => _min;
        set => SetRange(value, _max);
    }
    public float Max
    {
        get => _max;
        set => SetRange(_min, value);
    }
    public bool TakesTouches
    {
        get => _takesTouches;
        set => _takesTouches = value;
    }

    /// <summary>Kept between <see cref="Min"/> and <see cref="Max"/>.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, _min, Math.Max(_min, _max));
            if (_value == value || IsDestroyed)
                return;
            _value = value;
            Show();
            Changed.Raise(value);
        }
    }

    /// <summary>The value as a fraction of the range; 0 for an empty range.</summary>
    private float Fraction => _max > _min ? Math.Clamp((_value - _min) / (_max - _min), 0, 1) : 0;

    public void OnPointerDown(PointerEvent e) => Follow(e);

    public void OnBeginDrag(PointerEvent e)
    {
        if (!_takesTouches)
            e.PassOn();
    }

    public void OnDrag(PointerEvent e) => Follow(e);

    protected override void OnAwake() => Show();

    private void SetRange(float min, float max)
    {
        (_min, _max) = (min, max);
        Value = _value;
        Show();
    }

    private void Show()
    {
        if (Object.Find("Fill")?.GetComponent<Image>() is { } fill)
            fill.FillAmount = Fraction;
        if (Object.Find("Handle")?.Rect is not { } handle)
            return;
        int axis = (int)_direction;
        handle.AnchorMin = handle.AnchorMin.WithElement(axis, Fraction);
        handle.AnchorMax = handle.AnchorMax.WithElement(axis, Fraction);
        handle.AnchoredPosition = handle.AnchoredPosition.WithElement(axis, 0);
    }

    private void Follow(PointerEvent e)
    {
        if (!_takesTouches || Transform is not RectTransform own || !e.TryGetLocal(own, out var local))
            return;
        var rect = own.Rect;
        int axis = (int)_direction;
        if (rect.Size[axis] > 0)
            Value = _min + (_max - _min) * Math.Clamp((local[axis] - rect.Min[axis]) / rect.Size[axis], 0, 1);
    }
}
