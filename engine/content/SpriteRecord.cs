using System.Numerics;

namespace GameEngine;

/// <summary>
/// A sprite on an atlas page. Only its visible part is stored; <see cref="Size"/> is that of the whole picture. Units are those of the
/// logical screen, and edges are in the order left, bottom, right, top.
/// </summary>
/// <param name="Page">Index into <see cref="ContentPack.Pages"/>.</param>
/// <param name="X">Left edge on the page, in pixels.</param>
/// <param name="Y">Top edge on the page, in pixels.</param>
/// <param name="Width">Width on the page, in pixels; 0 when nothing of the picture is visible.</param>
/// <param name="Height">Height on the page, in pixels.</param>
/// <param name="Size">Width and height of the whole picture, in units.</param>
/// <param name="Padding">The trimmed transparent margin, in units.</param>
/// <param name="Border">The nine-slice edges, in units. A sliced sprite has no padding.</param>
/// <param name="Pivot">The point on which the picture stands on the board, from 0 0 (lower left) to 1 1.</param>
public sealed record SpriteRecord(
    int Page,
    int X,
    int Y,
    int Width,
    int Height,
    Vector2 Size,
    Vector4 Padding,
    Vector4 Border,
    Vector2 Pivot
)
{
    public void Write(PackWriter writer)
    {
        foreach (int number in (ReadOnlySpan<int>)[Page, X, Y, Width, Height])
            writer.WriteCount(number);
        writer.Write(Size);
        writer.Write(Padding);
        writer.Write(Border);
        writer.Write(Pivot);
    }

    public static SpriteRecord Read(PackReader reader) =>
        new(
            reader.ReadCount(),
            reader.ReadCount(),
            reader.ReadCount(),
            reader.ReadCount(),
            reader.ReadCount(),
            reader.ReadVector2(),
            reader.ReadVector4(),
            reader.ReadVector4(),
            reader.ReadVector2()
        );
}
