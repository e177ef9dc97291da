using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace GameEngine;

/// <summary>One font. HarfBuzz positions its glyphs and Skia supplies their outlines.</summary>
internal sealed class FontFace
{
    /// <summary>The units per em in which sizes and advances are given.</summary>
    public const int Units = 1000;

    // Ligatures are off, because text is typed out letter by letter and the caret stands between letters.
    private static readonly Feature[] _features = [new(Tag.Parse("liga"), 0, 0, uint.MaxValue)];

    private readonly Font _shaper;
    private readonly Task<SKTypeface> _typeface;
    private SKFont? _outlines;

    public FontFace(byte[] file, Task<SKTypeface> typeface)
        : this(new Face(CopyToBlob(file), 0), typeface) { }

    public FontFace(SKTypeface typeface)
        : this(new Face((_, table) => ReadTable(typeface, table)), Task.FromResult(typeface)) =>
        IsThin = typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;

    private FontFace(Face face, Task<SKTypeface> typeface)
    {
        _typeface = typeface;
        _shaper = new(face);
        _shaper.SetFunctionsOpenType();
        _shaper.SetScale(Units, Units);
    }

    /// <summary>True for a font without a bold weight, whose glyphs get a thicker stroke.</summary>
    public bool IsThin { get; }

    public bool Has(Rune letter) => _shaper.TryGetNominalGlyph(letter.Value, out uint glyph) && glyph != 0;

    public void Shape(Buffer letters) => _shaper.Shape(letters, _features);

    /// <summary>The glyph's outline relative to its origin on the baseline; empty for a space.</summary>
    public SKPath? GetOutline(ushort glyph, float size)
    {
        if (glyph == 0)
            return DrawBox(size);
        _outlines ??= new(_typeface.Result)
        {
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
            Subpixel = true,
        };
        _outlines.Size = size;
        return _outlines.GetGlyphPath(glyph);
    }

    /// <summary>Draws the box for a missing glyph, because not every font has one.</summary>
    private static SKPath DrawBox(float size)
    {
        using var box = new SKPathBuilder();
        var area = SKRect.Create(.08f * size, -.7f * size, .44f * size, .7f * size);
        box.AddRect(area);
        area.Inflate(-.08f * size, -.08f * size);
        box.AddRect(area, SKPathDirection.CounterClockwise); // the opposite winding cuts a hole
        return box.Detach();
    }

    private static Blob ReadTable(SKTypeface typeface, Tag table) =>
        typeface.TryGetTableData(table, out byte[] data) ? CopyToBlob(data) : Blob.Empty;

    /// <summary>Gives HarfBuzz a copy, because the garbage collector moves arrays. (<c>Blob.FromStream</c> does not.)</summary>
    private static unsafe Blob CopyToBlob(byte[] data)
    {
        fixed (byte* start = data)
            return new((nint)start, data.Length, MemoryMode.Duplicate);
    }
}
