namespace GameEngine;

/// <summary>
/// A glyph of a text. Distances are parts of the text's font size, so they count for every size. Without a face it is the end of a line.
/// </summary>
/// <param name="Letter">The first letter that it stands for.</param>
/// <param name="Mark">The mark in force there.</param>
/// <param name="Scale">How much larger than the rest of the text it is.</param>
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
