using GameEngine;

namespace Ostrel.UI;

/// <summary>Draws a texture, or a region of it, stretched over the rectangle. Without a texture it draws its plain colour.</summary>
public class UIRawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The visible region in normalized coordinates; (0, 0) is the upper left corner.</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    protected override void Draw(Painter painter)
    {
        if (Texture is null)
            painter.Fill(LocalBounds, Color);
        else
            painter.Quad(Texture, LocalBounds, Uv, Color);
    }
}
