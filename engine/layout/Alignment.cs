namespace GameEngine;

/// <summary>Where content lies in a rectangle that is larger: row by row from the upper left.</summary>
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
