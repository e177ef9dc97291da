using System.Numerics;

namespace GameEngine;

/// <summary>A picture on the board. Items stand on their foot point, all others lie about their middle.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Field]
    private Sprite? _sprite;

    [Field]
    private Vector2 _size;

    [Field]
    private Vector2 _shift;

    public Sprite? Sprite
    {
        get => _sprite;
        set => _sprite = value;
    }

    /// <summary>0 is as drawn.</summary>
    public Vector2 Size
    {
        get => _size;
        set => _size = value;
    }

    /// <summary>How far beside the object's place it is drawn.</summary>
    public Vector2 Shift
    {
        get => _shift;
        set => _shift = value;
    }

    public override Rect LocalBounds
    {
        get
        {
            if (_sprite is not { } sprite)
                return default;
            var size = _size == Vector2.Zero ? sprite.Size * PixelSize : _size;
            var min = _shift - size * sprite.Pivot;
            return new(min.X, min.Y, size.X, size.Y);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (_sprite is { } sprite)
            painter.Picture(sprite, LocalBounds, Color);
    }
}
