namespace GameEngine;

/// <summary>Breaks a shaped text into lines.</summary>
internal static class LineBreaker
{
    /// <summary>A word may exceed the line by this much before it is split.</summary>
    public const float Tolerance = 2;

    /// <summary>A line that its whole phrases fill this much does not begin another one that it must split.</summary>
    private const float Filled = .4f;

    /// <summary>Returns false when a word had to be split because it is wider than a line.</summary>
    /// <param name="least">Lines end only where that is at least as good as this. Above `InPhrase`, nothing is split: it gives up.</param>
    public static bool Break(ShapedText text, float size, float width, List<TextLine> lines, LineEnd least = LineEnd.InPhrase)
    {
        lines.Clear();
        bool whole = true;
        var glyphs = text.Glyphs;
        int first = 0,
            end = -1;
        float x = 0,
            inked = 0,
            inkedBefore = 0;
        var best = LineEnd.Never;
        for (int i = 0; i < glyphs.Length; i++)
        {
            ref readonly var glyph = ref glyphs[i];
            if (glyph.Face is null)
            {
                lines.Add(LineOf(glyphs, first, i, inked, size));
                (first, end, best, x, inked) = (i + 1, -1, LineEnd.Never, 0, 0);
                continue;
            }
            var here = i > first ? LineBreaks.Before(text.Letters, glyph.Letter) : LineEnd.Never;
            if (here >= least && (here > LineEnd.InPhrase || here >= best || inkedBefore < width * Filled))
                (end, best, inkedBefore) = (i, here, inked);
            x += glyph.Advance * size;
            if (text.Letters[glyph.Letter] is ' ' or '\u3000')
                continue; // trailing spaces may exceed the line
            if (i > first && x > width + (end < 0 ? Tolerance : .1f))
            {
                if (end < 0 && least > LineEnd.InPhrase)
                    return false;
                if (end < 0)
                    (end, inkedBefore, whole) = (i, inked, false);
                lines.Add(LineOf(glyphs, first, end, inkedBefore, size));
                (first, i) = (end, end - 1);
                (end, best, x, inked) = (-1, LineEnd.Never, 0, 0);
                continue;
            }
            inked = x;
        }
        lines.Add(LineOf(glyphs, first, glyphs.Length, inked, size));
        return whole;
    }

    private static TextLine LineOf(ReadOnlySpan<ShapedGlyph> glyphs, int first, int end, float width, float size)
    {
        float scale = first == end ? 1 : 0;
        foreach (ref readonly var glyph in glyphs[first..end])
            scale = Math.Max(scale, glyph.Scale);
        return new(first, end, width, size * scale);
    }
}
