using System.Numerics;
using GameEngine;

namespace Desktop;

/// <summary>The pixel rectangle of the logical screen in a window: centred, as large as fits, with its aspect ratio kept.</summary>
public readonly record struct ScreenArea(int X, int Y, int Width, int Height)
{
    public float PixelsPerUnit => Width / (float)ScreenSize.Width;

    public static ScreenArea In(int windowWidth, int windowHeight)
    {
        float scale = Math.Max(.01f, Math.Min(windowWidth / (float)ScreenSize.Width, windowHeight / (float)ScreenSize.Height));
        int width = (int)MathF.Round(ScreenSize.Width * scale),
            height = (int)MathF.Round(ScreenSize.Height * scale);
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>
    /// Converts a window pixel, counted from the upper left, to logical screen coordinates, which may lie outside the screen.
    /// </summary>
    public Vector2 ToUnits(Vector2 pixel) => new((pixel.X - X) / PixelsPerUnit, ScreenSize.Height - (pixel.Y - Y) / PixelsPerUnit);
}
