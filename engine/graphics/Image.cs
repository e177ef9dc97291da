using System.Numerics;

namespace GameEngine;

/// <summary>Draws a sprite or, without one, a plain colour. A sprite with slices is drawn nine-sliced.</summary>
public class Image : Graphic
{
    [Field]
    private Sprite? _sprite;

    [Field("keep")]
    private bool _keepsProportions = true;

    [Field]
    private float _slice = 1;

    [Field]
    private bool _whole;

    [Field("grey")]
    private bool _grayed;

    [Field("greyLevel")]
    private float _grayScale = 1;
    private Material? _grayMaterial;

    [Field]
    private float _hitAlpha;

    [Field("filled")]
    private string _filled = "";
    private float _fill = 1;
    private bool _fillsUp;

    public Sprite? Sprite
    {
        get => _sprite;
        set => _sprite = value;
    }

    /// <summary>Shown instead of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? OverrideSprite { get; set; }
    public bool KeepsProportions
    {
        get => _keepsProportions;
        set => _keepsProportions = value;
    }
    public bool Grayed
    {
        get => _grayed;
        set
        {
            if (_grayed == value)
                return;
            _grayed = value;
            ResetMaterial();
        }
    }

    /// <summary>The brightness while <see cref="Grayed"/>: 1 is unchanged, 0 is black.</summary>
    public float GrayScale
    {
        get => _grayScale;
        set
        {
            _grayScale = value;
            ResetMaterial();
        }
    }

    /// <summary>Touches pass through pixels whose alpha is below this value.</summary>
    public float HitAlpha
    {
        get => _hitAlpha;
        set => _hitAlpha = value;
    }

    /// <summary>The visible fraction, measured from the left or from the bottom.</summary>
    public float FillAmount
    {
        get => _fill;
        set => _fill = Math.Clamp(value, 0, 1);
    }

    protected Sprite? Shown => OverrideSprite ?? _sprite;

    /// <summary>Applies the grey material, or removes it when the image is not grayed. A material set by other code stays then.</summary>
    public void ResetMaterial()
    {
        if (_grayed)
            Material = _grayMaterial = new() { Saturation = 0, Color = new(_grayScale, _grayScale, _grayScale, 1) };
        else if (Material == _grayMaterial)
            Material = null;
    }

    public void TakeSizeOfSprite()
    {
        if (Shown is not { } sprite || Transform is not RectTransform rect)
            return;
        rect.SetWidth(sprite.Size.X);
        rect.SetHeight(sprite.Size.Y);
    }

    protected internal override void OnFieldsSet()
    {
        base.OnFieldsSet();
        ResetMaterial();
        if (_filled.Length == 0)
            return;
        int space = _filled.IndexOf(' ');
        _fillsUp = _filled.StartsWith("up", StringComparison.Ordinal);
        FillAmount = float.TryParse(_filled.AsSpan(space + 1), System.Globalization.CultureInfo.InvariantCulture, out float amount)
            ? amount
            : 1;
    }

    protected internal override void Draw(Painter painter)
    {
        var area = LocalBounds;
        if (_fill <= 0 || area.Width <= 0 || area.Height <= 0 || !area.Around(painter.ToScreen).Overlaps(painter.ClipArea))
            return;
        var color = Color;
        if (_fill < 1)
            painter.PushClip(_fillsUp ? area with { Height = area.Height * _fill } : area with { Width = area.Width * _fill });
        if (Shown is not { } sprite)
            painter.Fill(area, color);
        else if (sprite.Slices != default && !_whole)
            painter.Sliced(sprite, area, _slice, color);
        else
            painter.Picture(sprite, PictureArea(sprite, area), color);
        if (_fill < 1)
            painter.PopClip();
    }

    /// <summary>Where a sprite without slices is drawn.</summary>
    protected virtual Rect PictureArea(Sprite sprite, in Rect area)
    {
        if (!_keepsProportions)
            return area;
        var size = sprite.Size * Math.Min(area.Width / sprite.Size.X, area.Height / sprite.Size.Y);
        var min = area.Center - size / 2;
        return new(min.X, min.Y, size.X, size.Y);
    }

    public override bool IsHit(Vector2 local)
    {
        if (_hitAlpha <= 0 || Shown is not { } sprite)
            return true;
        var area = PictureArea(sprite, LocalBounds);
        return GameLoop.Current.Assets.AlphaAt(sprite, (local - area.Min) / area.Size) >= _hitAlpha;
    }
}
