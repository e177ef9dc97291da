namespace GameEngine;

/// <summary>A line of a text: its glyphs, its width without the spaces at its end, and its largest font size.</summary>
internal readonly record struct TextLine(int FirstGlyph, int EndGlyph, float Width, float Size);
