using System.Numerics;

namespace GameEngine;

/// <summary>Cuts what lies below its object: by the rectangle, with edges that may fade over some units, or by the shape of a picture.</summary>
public sealed class Mask : Component
{
    [Field]
    private Vector2 _soft;

    [Field]
    private Sprite? _shape;

    public Vector2 Soft
    {
        get => _soft;
        set => _soft = value;
    }

    /// <summary>None cuts by the rectangle.</summary>
    public Sprite? Shape
    {
        get => _shape;
        set => _shape = value;
    }

    internal void Push(Painter painter)
    {
        var area = (Transform as RectTransform)?.Rect ?? default;
        if (_shape is { } shape)
            painter.PushMask(shape, area);
        else
            painter.PushClip(area, _soft);
    }

    /// <summary>What a mask hides takes no touches.</summary>
    internal bool Contains(Vector2 local) => Transform is RectTransform rect && rect.Rect.Contains(local);
}
