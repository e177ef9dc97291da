using System.Numerics;

namespace GameEngine;

/// <summary>A picture on the board. Items stand on their foot point, all others lie about their middle.</summary>
public sealed class SpriteRenderer : Renderer
{
    private const float ShadowShare = 1.08f;

    /// <summary>In widths of the shadow. The light comes from the upper left, so it lies a little to the lower right.</summary>
    private static readonly Vector2 _shadowCorner = new(-.44f, -.31f);

    [Field]
    private Sprite? _sprite;

    [Field]
    private Vector2 _size;

    [Field]
    private Vector2 _shift;

    /// <summary>How far, in board units, the picture's parts move to and fro: for fog and water.</summary>
    [Field]
    private float _billow;

    /// <summary>Drawn on the foot point, as wide as the picture. As an object of its own it would double what the board has to sort.</summary>
    [Field]
    private Sprite? _shadow;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            _sprite = value;
            ForgetBounds();
        }
    }

    /// <summary>0 is as drawn.</summary>
    public Vector2 Size
    {
        get => _size;
        set
        {
            _size = value;
            ForgetBounds();
        }
    }

    /// <summary>How far beside the object's place it is drawn.</summary>
    public Vector2 Shift
    {
        get => _shift;
        set
        {
            _shift = value;
            ForgetBounds();
        }
    }

    private protected override bool HasSteadyBounds => true;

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
