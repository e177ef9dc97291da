namespace GameEngine;

internal enum GlyphLook : byte
{
    Fill,
    BoldFill,
    Outline,
}

/// <summary>What is drawn for one letter: a glyph of a font at a size in quarters of a pixel.</summary>
internal readonly record struct GlyphKey(FontFace Face, ushort Glyph, ushort Size, GlyphLook Look);

/// <summary>Where it lies in the atlas, and in pixels from the letter's point on the base line (y downwards). A space has no page.</summary>
internal readonly record struct GlyphImage(GlyphPage? Page, Rect Uv, int Left, int Top, int Width, int Height);
