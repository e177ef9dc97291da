using GameEngine;

namespace Ostrel.UI;

/// <summary>A texture that code made, or a part of it, stretched over the rectangle; a plain area of its colour while it has none.</summary>
public class UIRawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part that is seen, from 0 to 1; 0, 0 is the upper left corner.</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    protected override void Draw(Painter painter)
    {
        if (Texture is null)
            painter.Fill(LocalBounds, Color);
        else
            painter.Quad(Texture, LocalBounds, Uv, Color);
    }
}
