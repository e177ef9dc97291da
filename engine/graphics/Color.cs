using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace GameEngine;

/// <summary>A colour with channels from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1),
        Black = new(0, 0, 0),
        Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    internal Vector4 Vector => Unsafe.BitCast<Color, Vector4>(this);

    public static Color operator *(Color a, Color b) => Unsafe.BitCast<Vector4, Color>(a.Vector * b.Vector);

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    /// <summary>Parses "#rrggbb", "#aarrggbb" or "none".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = text is "none" ? Clear : White;
        if (text is "none")
            return true;
        if (
            text.Length is not (7 or 9)
            || text[0] != '#'
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)
        )
            return false;
        if (text.Length == 7)
            value |= 0xff000000;
        color = new((value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f, (value >> 24) / 255f);
        return true;
    }
}
