namespace Hotfix.Common;

/// <summary>A tile of the board. x grows to the upper right, y to the lower right.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);
}
