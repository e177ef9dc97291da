namespace GameEngine;

/// <summary>The logical screen. The window may have any size; the game never sees it.</summary>
public static class ScreenSize
{
    public const int Width = 1334,
        Height = 750;

    /// <summary>Units of a canvas in one unit of the world.</summary>
    public const float UnitsPerWorldUnit = 100;
}
