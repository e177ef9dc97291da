using System.Numerics;
using System.Runtime.CompilerServices;

namespace GameEngine;

/// <summary>The triangles of one draw call.</summary>
public struct DrawCommand
{
    public const int MostTextures = 8;

    /// <summary>The limit of 16-bit indices.</summary>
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

    /// <summary>The texture whose alpha masks the triangles; 0 for none.</summary>
    public int Mask;

    /// <summary>From the logical screen to the mask's texture coordinates.</summary>
    public Matrix3x2 MaskFromScreen;
}
