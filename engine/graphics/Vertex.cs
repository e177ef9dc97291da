using System.Numerics;
using System.Runtime.InteropServices;

namespace GameEngine;

/// <summary>A vertex in the graphics card's format, 24 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    /// <summary>The three lower bytes of a neutral <see cref="Look"/>.</summary>
    public const uint OwnLook = 0x808080;

    /// <summary>In units of the logical screen, origin lower left.</summary>
    public Vector2 Position;

    /// <summary>0, 0 is the upper left corner of the texture.</summary>
    public Vector2 Uv;

    /// <summary>R, G, B, A from the lowest byte; not multiplied by alpha.</summary>
    public uint Color;

    /// <summary>Saturation, brightness and contrast (128 means 1) and, in the highest byte, the texture's slot in its command.</summary>
    public uint Look;
}
