using System.Runtime.InteropServices;
using SkiaSharp;

namespace GameEngine;

/// <summary>Draws single letters, white on nothing; their colour comes when texts are drawn.</summary>
internal sealed class GlyphPen
{
    /// <summary>In parts of the size: how wide the strokes around letters are, and how much lower the outline is drawn once more.</summary>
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

    private SKBitmap _paper = NewPaper(128);
    private uint[] _pixels = [];

    /// <summary>The pixels count until the next call; none for a space. A border of one transparent pixel keeps neighbours apart.</summary>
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
        if (Math.Max(width, height) > _paper.Width)
        {
            _paper.Dispose();
            _paper = NewPaper(Math.Max(width, height));
        }
        _white.StrokeWidth = stroke;
        using (var canvas = new SKCanvas(_paper))
        {
            canvas.Clear();
            canvas.Translate(-left, -top);
            canvas.DrawPath(shape, _white);
        }
        return Cut(width, height, drop);
    }

    private static float StrokeOf(in GlyphKey key) =>
        key.Look switch
        {
            GlyphLook.Outline => OutlineStroke,
            GlyphLook.BoldFill => BoldStroke,
            _ => key.Face.IsThin ? FillStroke * 2 : FillStroke,
        };

    /// <summary>The part of the paper that was drawn on, and the same once more a little lower.</summary>
    private ReadOnlySpan<byte> Cut(int width, int height, int drop)
    {
        if (_pixels.Length < width * height)
            _pixels = new uint[width * height];
        var paper = MemoryMarshal.Cast<byte, uint>(_paper.GetPixelSpan());
        for (int y = 0; y < height; y++)
        {
            var row = _pixels.AsSpan(y * width, width);
            paper.Slice(y * _paper.Width, width).CopyTo(row);
            if (drop == 0 || y < drop)
                continue;
            var above = paper.Slice((y - drop) * _paper.Width, width);
            for (int x = 0; x < width; x++)
                row[x] = Math.Max(row[x], above[x]); // all four bytes of a pixel are equal
        }
        return MemoryMarshal.AsBytes(_pixels.AsSpan(0, width * height));
    }

    private static SKBitmap NewPaper(int size) => new(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
}
