using System.Numerics;

namespace GameEngine;

/// <summary>A picture, stored as a region of a texture.</summary>
public sealed class Sprite
{
    public required Texture Texture { get; init; }

    /// <summary>The region of the texture, from 0 to 1; 0, 0 is the upper left corner.</summary>
    public required Rect Uv { get; init; }

    /// <summary>The whole picture in screen units, with the transparent border that the texture leaves out.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>How much of <see cref="Size"/> is transparent border.</summary>
    public Edges Padding { get; init; }

    /// <summary>The point, as fractions of the size, that is placed at the object's position on the board.</summary>
    public Vector2 Pivot { get; init; } = new(.5f);

    /// <summary>The nine-slice edges; all 0 for a sprite that is scaled as a whole.</summary>
    public Edges Slices { get; init; }
    public string Path { get; init; } = "";
}
