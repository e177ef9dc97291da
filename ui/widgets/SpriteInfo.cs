using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>One entry of a <see cref="UISpriteAsset"/>.</summary>
/// <param name="ID">The entry's position in the asset.</param>
public sealed record SpriteInfo(int ID, Sprite Sprite)
{
    /// <summary>The sprite's file name without its extension.</summary>
    public string Name { get; } = Path.GetFileNameWithoutExtension(Sprite.Path);
    public Vector2 Pivot => Sprite.Pivot;

    /// <summary>The sprite's rectangle in its texture, in pixels.</summary>
    public Rect Rect => Rect.FromCorners(Sprite.Uv.Min * TextureSize, Sprite.Uv.Max * TextureSize);

    /// <summary>The texture coordinates of the corners, clockwise from the upper left.</summary>
    public Vector2[] Uv => [Sprite.Uv.Min, new(Sprite.Uv.Max.X, Sprite.Uv.Min.Y), Sprite.Uv.Max, new(Sprite.Uv.Min.X, Sprite.Uv.Max.Y)];

    private Vector2 TextureSize => new(Sprite.Texture.Width, Sprite.Texture.Height);
}
