using System.Numerics;

namespace GameEngine;

/// <summary>Draws a sprite on the board with its pivot at the object's position: the foot point for items, otherwise the centre.</summary>
public sealed class SpriteRenderer : Renderer
{
    private const float ShadowShare = 1.08f;

    /// <summary>
    /// The shadow's lower left corner, in shadow widths. The light comes from the upper left, so it is offset to the lower right.
    /// </summary>
    private static readonly Vector2 _shadowCorner = new(-.44f, -.31f);

    [Field]
    private Sprite? _sprite;

    [Field]
    private Vector2 _size;

    [Field]
    private Vector2 _shift;

    /// <summary>The amplitude in board units of a wave distortion, for fog and water.</summary>
    [Field]
    private float _billow;

    /// <summary>A shadow at the foot point, as wide as the sprite. A separate object for it would double the renderers to sort.</summary>
    [Field]
    private Sprite? _shadow;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            _sprite = value;
            ForgetPlace();
        }
    }

    /// <summary>The drawn size; zero means the sprite's own size.</summary>
    public Vector2 Size
    {
        get => _size;
        set
        {
            _size = value;
            ForgetPlace();
        }
    }

    /// <summary>The sprite's offset from the object's position.</summary>
    public Vector2 Shift
    {
        get => _shift;
        set
        {
            _shift = value;
            ForgetPlace();
        }
    }

    internal override bool IsSteady => true;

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
        if (_sprite is not { } sprite)
            return;
        var area = LocalBounds;
        if (_shadow is { } shadow)
        {
            float width = ShadowShare * area.Width * (1 - sprite.Padding.Horizontal / sprite.Size.X);
            painter.Picture(shadow, new(_shift.X + width * _shadowCorner.X, _shift.Y + width * _shadowCorner.Y, width, width / 2), Color);
        }
        area = new(area.X, area.Y + Lift, area.Width, area.Height);
        if (_billow > 0)
            painter.Billowing(sprite, area, Color, Transform.World, _billow);
        else
            painter.Picture(sprite, area, Color);
    }
}
