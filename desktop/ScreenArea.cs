using System.Numerics;
using GameEngine;

namespace Desktop;

/// <summary>Where the logical screen lies in a window, in pixels: as large as fits, in the middle, its proportions kept. Around it is black.</summary>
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

    /// <summary>From a pixel of the window, counted from its upper left corner, to the logical screen; may lie outside of it.</summary>
    public Vector2 ToUnits(Vector2 pixel) => new((pixel.X - X) / PixelsPerUnit, ScreenSize.Height - (pixel.Y - Y) / PixelsPerUnit);
}
