using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace GameEngine;

/// <summary>One font: where its letters stand comes from HarfBuzz, their outlines from Skia.</summary>
internal sealed class FontFace
{
    /// <summary>Sizes and distances come in this many parts of the font's size.</summary>
    public const int Units = 1000;

    // Letters are typed out one by one and have a caret between them, so they never melt into one.
    private static readonly Feature[] _features = [new(Tag.Parse("liga"), 0, 0, uint.MaxValue)];

    private readonly Font _shaper;
    private readonly Task<SKTypeface> _typeface;
    private SKFont? _outlines;

    public FontFace(byte[] file, Task<SKTypeface> typeface)
        : this(new Face(Keep(file), 0), typeface) { }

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

    /// <summary>Has no bold letters, so they are fattened more than others.</summary>
    public bool IsThin { get; }

    public bool Has(Rune letter) => _shaper.TryGetNominalGlyph(letter.Value, out uint glyph) && glyph != 0;

    public void Shape(Buffer letters) => _shaper.Shape(letters, _features);

    /// <summary>About the point on the base line where the letter stands; empty for a space.</summary>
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

    /// <summary>For letters that no font has. Some fonts have a box of their own, but not all.</summary>
    private static SKPath DrawBox(float size)
    {
        using var box = new SKPathBuilder();
        var area = SKRect.Create(.08f * size, -.7f * size, .44f * size, .7f * size);
        box.AddRect(area);
        area.Inflate(-.08f * size, -.08f * size);
        box.AddRect(area, SKPathDirection.CounterClockwise); // the other way round: a hole
        return box.Detach();
    }

    private static Blob ReadTable(SKTypeface typeface, Tag table) =>
        typeface.TryGetTableData(table, out byte[] data) ? Keep(data) : Blob.Empty;

    /// <summary>HarfBuzz gets a copy, since the collector moves arrays. (<c>Blob.FromStream</c> forgets that.)</summary>
    private static unsafe Blob Keep(byte[] data)
    {
        fixed (byte* start = data)
            return new((nint)start, data.Length, MemoryMode.Duplicate);
    }
}
