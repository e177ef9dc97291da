namespace GameEngine;

internal enum GlyphLook : byte
{
    Fill,
    BoldFill,
    Outline,
}

/// <summary>Identifies a rasterised glyph. The size is in quarters of a pixel.</summary>
internal readonly record struct GlyphKey(FontFace Face, ushort Glyph, ushort Size, GlyphLook Look);

/// <summary>A glyph's place in the atlas and its pixel offset from its origin (y downwards). A space has no page.</summary>
internal readonly record struct GlyphImage(GlyphPage? Page, Rect Uv, int Left, int Top, int Width, int Height);
