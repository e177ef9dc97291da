namespace GameEngine;

/// <summary>
/// A positioned glyph. Distances are fractions of the font size, so they hold for every size. A glyph without a face is a line break.
/// </summary>
/// <param name="Letter">The index of the first character that the glyph represents.</param>
/// <param name="Mark">The markup that applies to the glyph.</param>
/// <param name="Scale">The glyph's size relative to the text's font size.</param>
internal readonly record struct ShapedGlyph(
    FontFace? Face,
    ushort Id,
    int Letter,
    TextMark Mark,
    float Scale,
    float Advance,
    float X,
    float Y
);
