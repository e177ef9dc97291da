using System.Numerics;

namespace GameEngine;

public partial class Text : ILayoutElement
{
    /// <summary>
    /// The baseline's distance below the middle of a line, as a fraction of the size, so that mixed-case text looks centred.
    /// </summary>
    private const float BaseLine = .39f;

    private static readonly Vector2 _notArranged = new(float.NaN);
    private static readonly List<TextLine> _scratchLines = [];

    private readonly ShapedText _shaped = new();
    private readonly List<TextLine> _lines = [];
    private int _shapedFor = -1;
    private Vector2 _arrangedFor = _notArranged;
    private float _shownSize;
    private bool _fits;

    /// <summary>The font size at which the text fits into its rectangle.</summary>
    public float ShownSize
    {
        get
        {
            Arrange();
            return _shownSize;
        }
    }

    /// <summary>True when the text exceeds its rectangle or a word is split, even at the smallest size.</summary>
    public bool Overflows
    {
        get
        {
            Arrange();
            return !_fits;
        }
    }

    /// <summary>True when a character is missing from all fonts and is drawn as a box.</summary>
    public bool LacksGlyphs
    {
        get
        {
            foreach (ref readonly var glyph in Shaped.Glyphs)
                if (glyph is { Face: not null, Id: 0 })
                    return true;
            return false;
        }
    }

    /// <summary>The number of characters, not counting markup.</summary>
    public int LetterCount => Shaped.Letters.Length;
    public int LineCount
    {
        get
        {
            Arrange();
            return _lines.Count;
        }
    }

    public float MinWidth => -1;
    public float FlexibleWidth => -1;
    public float MinHeight => -1;
    public float FlexibleHeight => -1;

    /// <summary>The width without line wrapping.</summary>
    public float PreferredWidth
    {
        get
        {
            LineBreaker.Break(Shaped, _fontSize, float.PositiveInfinity, _scratchLines);
            return WidthOf(_scratchLines);
        }
    }

    public float PreferredHeight => GetHeight(Area.Width);

    /// <summary>The height that the text needs at this width and its full font size.</summary>
    public float GetHeight(float width)
    {
        LineBreaker.Break(Shaped, _fontSize, _wrap ? width : float.PositiveInfinity, _scratchLines);
        return HeightOf(_scratchLines);
    }

    /// <summary>The rectangle of a line; its lower edge is the baseline.</summary>
    public Rect GetLine(int line)
    {
        var start = StartOf(line);
        return new(start.X, start.Y, _lines[line].Width, _lines[line].Size);
    }

    /// <summary>The point on the baseline before this character, or at the end of the text for a larger index.</summary>
    public Vector2 GetCaret(int letter)
    {
        Arrange();
        int line = _lines.Count - 1;
        while (line > 0 && FirstLetterOf(line) > letter)
            line--;
        var at = StartOf(line);
        foreach (ref readonly var glyph in GlyphsOf(line))
            if (glyph.Letter < letter)
                at.X += glyph.Advance * _shownSize;
        return at;
    }

    /// <summary>The caret index that is nearest to a point in local coordinates.</summary>
    public int FindCaret(Vector2 point)
    {
        Arrange();
        int line = 0;
        while (line < _lines.Count - 1 && StartOf(line).Y - _lines[line].Size * (_lineHeight / 2 - BaseLine) > point.Y)
            line++;
        float x = StartOf(line).X;
        foreach (ref readonly var glyph in GlyphsOf(line))
        {
            float width = glyph.Advance * _shownSize;
            if (point.X < x + width / 2)
                return glyph.Letter;
            x += width;
        }
        return line < _lines.Count - 1 ? FirstLetterOf(line + 1) - 1 : _shaped.Letters.Length;
    }

    /// <summary>-1 at the left, 0 in the middle, 1 at the right.</summary>
    private int Side => (int)_alignment % 3 - 1;

    private Rect Area => (Transform as RectTransform)?.Rect ?? default;

    private ShapedText Shaped
    {
        get
        {
            var fonts = GameLoop.Current.Fonts;
            if (_shapedFor != fonts.Version)
            {
                _shaped.Set(_value, _readsMarks, _fontSize, fonts);
                _shapedFor = fonts.Version;
                _arrangedFor = _notArranged;
            }
            return _shaped;
        }
    }

    /// <summary>Computes the font size and the lines for the current rectangle.</summary>
    private void Arrange()
    {
        var shaped = Shaped;
        var room = Area.Size;
        if (room == _arrangedFor)
            return;
        _arrangedFor = room;
        _shownSize = _fontSize;
        while (!(_fits = Fits(shaped, room)) && _shownSize > _leastSize)
            _shownSize = Math.Max(_shownSize - 1, _leastSize);
        if (_wrap && _lines.Count > 1 && Side == 0)
            Balance(shaped, room.X);
    }

    /// <summary>
    /// Evens out centred lines by using the smallest width that needs no more lines. Chinese and Japanese lines rather end with their
    /// clauses, or at least with their phrases, where that needs no more lines either.
    /// </summary>
    private void Balance(ShapedText shaped, float width)
    {
        bool Suffices(float width, LineEnd least) =>
            LineBreaker.Break(shaped, _shownSize, width, _scratchLines, least) && _scratchLines.Count == _lines.Count;

        if (Suffices(width, LineEnd.Clause))
        {
            LineBreaker.Break(shaped, _shownSize, width, _lines, LineEnd.Clause);
            return;
        }
        var least = Suffices(width, LineEnd.Phrase) ? LineEnd.Phrase : LineEnd.InPhrase;
        float tooNarrow = 0;
        while (width - tooNarrow > _shownSize / 2)
        {
            float middle = (width + tooNarrow) / 2;
            if (Suffices(middle, least))
                width = middle;
            else
                tooNarrow = middle;
        }
        LineBreaker.Break(shaped, _shownSize, width, _lines, least);
    }

    private bool Fits(ShapedText shaped, Vector2 room) =>
        LineBreaker.Break(shaped, _shownSize, _wrap ? room.X : float.PositiveInfinity, _lines)
        && WidthOf(_lines) <= room.X + LineBreaker.Tolerance
        && HeightOf(_lines) <= room.Y + LineBreaker.Tolerance;

    /// <summary>The point on the base line where a line starts.</summary>
    private Vector2 StartOf(int line)
    {
        Arrange();
        var area = Area;
        float spareWidth = area.Width - _lines[line].Width,
            spareHeight = area.Height - HeightOf(_lines);
        float x = area.Left + spareWidth * (1 + Side) / 2,
            y = area.Top - spareHeight * ((int)_alignment / 3) / 2;
        for (int i = 0; i < line; i++)
            y -= _lines[i].Size * _lineHeight;
        return new(x, y - _lines[line].Size * (_lineHeight / 2 + BaseLine));
    }

    private ReadOnlySpan<ShapedGlyph> GlyphsOf(int line) => _shaped.Glyphs[_lines[line].FirstGlyph.._lines[line].EndGlyph];

    private int FirstLetterOf(int line) =>
        _lines[line].FirstGlyph < _shaped.Glyphs.Length ? _shaped.Glyphs[_lines[line].FirstGlyph].Letter : _shaped.Letters.Length;

    private static float WidthOf(List<TextLine> lines)
    {
        float width = 0;
        foreach (var line in lines)
            width = Math.Max(width, line.Width);
        return width;
    }

    private float HeightOf(List<TextLine> lines)
    {
        float height = 0;
        foreach (var line in lines)
            height += line.Size * _lineHeight;
        return height;
    }
}
