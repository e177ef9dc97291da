/*
 * Builds a checkered sprite in code, so it needs nothing from the content pack, and a prefab that
 * shows a given sprite as an image.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>The placeholders for missing assets, bright enough to be noticed.</summary>
internal static class Placeholders
{
    public static Sprite Sprite(IGraphics graphics)
    {
        var texture = new Texture(graphics, 8, 8);
        Span<byte> pixels = stackalloc byte[8 * 8 * 4];
        for (int i = 0; i < 64; i++)
        {
            // Light where both halves agree: pixel 0 (column 0, row 0) and pixel 36 (4, 4) are
            // light, pixel 4 (4, 0) is dark, giving four squares of 4 by 4.
            bool light = (i % 8 < 4) == (i / 8 < 4);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = light
                ? ((byte)255, (byte)0, (byte)220, (byte)255)
                : ((byte)60, (byte)0, (byte)60, (byte)255);
        }
        texture.Update(0, 0, 8, 8, pixels);
        // Size is independent of the texture, so each of the 8 pixels per side is stretched to 12
        // units.
        return new()
        {
            Texture = texture,
            Uv = new(0, 0, 1, 1),
            Size = new Vector2(96),
            Path = "missing",
        };
    }

    public static Prefab Prefab(Sprite sprite)
    {
        var prototype = new SceneObject("Missing", new RectTransform());
        prototype.Attach(new Image { Sprite = sprite });
        return new(prototype);
    }
}
