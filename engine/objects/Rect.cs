using System.Numerics;

namespace GameEngine;

/// <summary>A rectangle with its origin at the lower left; y grows upwards.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    /// <summary>Overlaps any rectangle of the game.</summary>
    public static readonly Rect Everywhere = new(-1e9f, -1e9f, 2e9f, 2e9f);

    public float Left => X;
    public float Bottom => Y;
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Bottom && point.Y < Top;

    /// <summary>Rectangles that only touch do not overlap.</summary>
    public bool Overlaps(in Rect other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

    public Rect Intersect(in Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        return FromCorners(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    /// <summary>The axis-aligned bounding box of this rectangle after the transform.</summary>
    public Rect Around(in Matrix3x2 matrix)
    {
        Vector2 a = Vector2.Transform(Min, matrix),
            b = Vector2.Transform(new(Right, Bottom), matrix),
            c = Vector2.Transform(Max, matrix),
            d = Vector2.Transform(new(Left, Top), matrix);
        return FromCorners(
            Vector2.MinNative(Vector2.MinNative(a, b), Vector2.MinNative(c, d)),
            Vector2.MaxNative(Vector2.MaxNative(a, b), Vector2.MaxNative(c, d))
        );
    }
}
