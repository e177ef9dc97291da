using System.Runtime.InteropServices;
using Buffer = HarfBuzzSharp.Buffer;

namespace GameEngine;

/// <summary>A text converted to glyphs. It is shaped once and then reused for all font sizes and widths.</summary>
internal sealed class ShapedText
{
    private static readonly Buffer _run = new();

    private readonly List<ShapedGlyph> _glyphs = [];
    private readonly List<TextMark> _marks = [];

    /// <summary>The text without its markup.</summary>
    public string Letters { get; private set; } = "";
    public ReadOnlySpan<ShapedGlyph> Glyphs => CollectionsMarshal.AsSpan(_glyphs);

    public void Set(string text, bool readMarks, float size, Fonts fonts)
    {
        _glyphs.Clear();
        text = text.ReplaceLineEndings("\n").Replace('\t', ' ');
        Letters = TextMarks.Read(text, readMarks, _marks);
        var face = fonts.Own;
        for (int start = 0, mark = 0; start < Letters.Length; )
        {
            if (Letters[start] == '\n')
            {
                _glyphs.Add(new() { Letter = start++ });
                continue;
            }
            int end = FindRun(start, fonts, ref face);
            Shape(face, start, end, size, fonts, ref mark);
            start = end;
        }
    }

    /// <summary>Returns the end of the run that starts here and has one font and no line break.</summary>
    private int FindRun(int start, Fonts fonts, ref FontFace face)
    {
        int end = start;
        foreach (var letter in Letters.AsSpan(start).EnumerateRunes())
        {
            if (letter.Value == '\n')
                break;
            var next = fonts.Find(letter, face);
            if (end == start)
                face = next;
            else if (next != face)
                break;
            end += letter.Utf16SequenceLength;
        }
        return end;
    }

    private void Shape(FontFace face, int start, int end, float size, Fonts fonts, ref int mark)
    {
        _run.ClearContents();
        _run.AddUtf16(Letters, start, end - start);
        _run.Language = fonts.ShapingLanguage;
        _run.GuessSegmentProperties();
        face.Shape(_run);
        var glyphs = _run.GetGlyphInfoSpan();
        var places = _run.GetGlyphPositionSpan();
        for (int i = 0; i < glyphs.Length; i++)
        {
            int letter = (int)glyphs[i].Cluster;
            while (mark + 1 < _marks.Count && _marks[mark + 1].Start <= letter)
                mark++;
            float scale = _marks[mark].Size > 0 ? _marks[mark].Size / size : 1,
                unit = scale / FontFace.Units;
            var place = places[i];
            _glyphs.Add(
                new(
                    face,
                    (ushort)glyphs[i].Codepoint,
                    letter,
                    _marks[mark],
                    scale,
                    place.XAdvance * unit,
                    place.XOffset * unit,
                    place.YOffset * unit
                )
            );
        }
    }
}
