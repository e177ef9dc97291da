using System.Runtime.InteropServices;
using SkiaSharp;

namespace GameEngine;

/// <summary>Rasterises single glyphs in white; they are tinted when a text is drawn.</summary>
internal sealed class GlyphPen
{
    /// <summary>The stroke widths and the outline's downward offset, as fractions of the font size.</summary>
    private const float FillStroke = .03f,
        BoldStroke = .07f,
        OutlineStroke = .2f,
        OutlineDrop = .07f;

    private static readonly SKPaint _white = new()
    {
        Color = SKColors.White,
        IsAntialias = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };

    private SKBitmap _bitmap = NewBitmap(128);
    private uint[] _pixels = [];

    /// <summary>
    /// Returns pixels that are valid until the next call; none for a space. A transparent border of one pixel separates glyphs in the
    /// atlas.
    /// </summary>
    public ReadOnlySpan<byte> Draw(in GlyphKey key, out int left, out int top, out int width, out int height)
    {
        left = top = width = height = 0;
        float size = key.Size / 4f;
        using var shape = key.Face.GetOutline(key.Glyph, size);
        if (shape is null or { IsEmpty: true })
            return default;
        float stroke = StrokeOf(key) * size;
        int drop = key.Look == GlyphLook.Outline ? (int)MathF.Round(OutlineDrop * size) : 0;
        var bounds = shape.Bounds;
        left = (int)MathF.Floor(bounds.Left - stroke / 2) - 1;
        top = (int)MathF.Floor(bounds.Top - stroke / 2) - 1;
        width = (int)MathF.Ceiling(bounds.Right + stroke / 2) + 1 - left;
        height = (int)MathF.Ceiling(bounds.Bottom + stroke / 2) + 1 - top + drop;
        if (Math.Max(width, height) > _bitmap.Width)
        {
            _bitmap.Dispose();
            _bitmap = NewBitmap(Math.Max(width, height));
        }
        _white.StrokeWidth = stroke;
        using (var canvas = new SKCanvas(_bitmap))
        {
            canvas.Clear();
            canvas.Translate(-left, -top);
            canvas.DrawPath(shape, _white);
        }
        return CopyPixels(width, height, drop);
    }

    private static float StrokeOf(in GlyphKey key) =>
        key.Look switch
        {
            GlyphLook.Outline => OutlineStroke,
            GlyphLook.BoldFill => BoldStroke,
            _ => key.Face.IsThin ? FillStroke * 2 : FillStroke,
        };

    /// <summary>Copies the drawn area and, for an outline, overlays it with itself shifted downwards.</summary>
    private ReadOnlySpan<byte> CopyPixels(int width, int height, int drop)
    {
        if (_pixels.Length < width * height)
            _pixels = new uint[width * height];
        var source = MemoryMarshal.Cast<byte, uint>(_bitmap.GetPixelSpan());
        for (int y = 0; y < height; y++)
        {
            var row = _pixels.AsSpan(y * width, width);
            source.Slice(y * _bitmap.Width, width).CopyTo(row);
            if (drop == 0 || y < drop)
                continue;
            var above = source.Slice((y - drop) * _bitmap.Width, width);
            for (int x = 0; x < width; x++)
                row[x] = Math.Max(row[x], above[x]); // all four bytes of a pixel are equal
        }
        return MemoryMarshal.AsBytes(_pixels.AsSpan(0, width * height));
    }

    private static SKBitmap NewBitmap(int size) => new(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
}
