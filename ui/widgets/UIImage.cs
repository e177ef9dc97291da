using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>An image. <c>grey="true"</c> draws it in greyscale; <c>hitAlpha</c> lets touches through its transparent pixels.</summary>
public class UIImage : Image
{
    private const float DefaultAlphaHitTestThreshold = .1f;

    /// <summary>The share of its canvas's width that an item should fill as an icon, and how far a smaller one is enlarged for that.</summary>
    private const float ItemIconExtent = .7f,
        MaxItemIconZoom = 1.35f;

    /// <summary>When set, touches pass through pixels that are more transparent than <see cref="Image.HitAlpha"/>.</summary>
    public bool EnableAlphaHitTest
    {
        get => HitAlpha > 0;
        set
        {
            if (value != EnableAlphaHitTest)
                HitAlpha = value ? DefaultAlphaHitTestThreshold : 0;
        }
    }

    /// <summary>The width of the picture as it is drawn, without its transparent margins.</summary>
    public float VisibleWidth => Shown is { } sprite ? Painter.WithoutPadding(sprite, PictureArea(sprite, LocalBounds)).Width : 0;

    /// <summary>
    /// An item is drawn low on its canvas, with its pivot where it stands on its tile. As an icon its visible part is centred, and a small one
    /// enlarged.
    /// </summary>
    protected override Rect PictureArea(Sprite sprite, in Rect area)
    {
        var whole = base.PictureArea(sprite, area);
        if (!KeepsProportions || sprite.Pivot == new Vector2(.5f))
            return whole;
        var visible = Painter.WithoutPadding(sprite, new(0, 0, 1, 1));
        float extent = Math.Max(visible.Width * sprite.Size.X, visible.Height * sprite.Size.Y) / sprite.Size.X;
        var size = whole.Size * Math.Clamp(ItemIconExtent / extent, 1, MaxItemIconZoom);
        var min = area.Center - size * visible.Center;
        return new(min.X, min.Y, size.X, size.Y);
    }
}
