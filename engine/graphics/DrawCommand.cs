using System.Numerics;
using System.Runtime.CompilerServices;

namespace GameEngine;

/// <summary>Triangles that go to the card in one call.</summary>
public struct DrawCommand
{
    public const int MostTextures = 8;

    /// <summary>So that the card can count them in 16 bits.</summary>
    public const int MostVertices = 65536;

    [InlineArray(MostTextures)]
    public struct TextureSet
    {
        private int _first;
    }

    public int FirstVertex,
        FirstIndex,
        IndexCount;
    public TextureSet Textures;
    public int TextureCount;

    /// <summary>A texture whose alpha cuts the triangles; 0 is none.</summary>
    public int Mask;

    /// <summary>From the logical screen to the mask's texture coordinates.</summary>
    public Matrix3x2 MaskFromScreen;
}
