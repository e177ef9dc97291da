namespace GameEngine;

/// <summary>The position of content inside a larger rectangle, numbered row by row from the upper left.</summary>
public enum Alignment
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}
