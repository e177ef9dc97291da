using System.Numerics;

namespace GameEngine;

/// <summary>Clips its object's descendants to its rectangle, optionally with soft edges, or to the shape of a sprite.</summary>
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

    internal void Push(Painter painter)
    {
        var area = (Transform as RectTransform)?.Rect ?? default;
        if (_shape is { } shape)
            painter.PushMask(shape, area);
        else
            painter.PushClip(area, _soft);
    }

    /// <summary>Used by hit tests, because clipped objects receive no touches.</summary>
    internal bool Contains(Vector2 local) => Transform is RectTransform rect && rect.Rect.Contains(local);
}
