using System.Numerics;

namespace GameEngine;

/// <summary>A picture or a part of one, as it lies in its texture.</summary>
public sealed class Sprite
{
    public required Texture Texture { get; init; }

    /// <summary>The part of the texture that is filled, from 0 to 1; 0, 0 is the upper left corner.</summary>
    public required Rect Uv { get; init; }

    /// <summary>The whole picture in screen units, with the transparent border that the texture leaves out.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>How much of <see cref="Size"/> is transparent border.</summary>
    public Edges Padding { get; init; }

    /// <summary>The point, as a part of the picture, that lies on the object's place when it stands on the board.</summary>
    public Vector2 Pivot { get; init; } = new(.5f);

    /// <summary>The corners that keep their size when the picture is stretched; all 0 for a picture that is scaled as a whole.</summary>
    public Edges Slices { get; init; }
    public string Path { get; init; } = "";
}
