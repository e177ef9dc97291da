using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuild.Pictures;

/// <summary>Rasterises an SVG file and crops it to its visible part. Results are cached on disk.</summary>
internal sealed class PictureDrawer(BuildCache drawn)
{
    /// <summary>Part of the cache key; raise it when the drawing code changes its output.</summary>
    private const int Version = 1;

    private static readonly string _library = $"{typeof(SKSvg).Assembly.GetName().Version} {typeof(SKCanvas).Assembly.GetName().Version}";

    /// <param name="whole">Keeps empty edges, which stretched pictures need.</param>
    public DrawnPicture Draw(byte[] svg, float scale, bool whole)
    {
        string key = BuildCache.Key(Version, _library, scale, whole, svg);
        return DrawnPicture.Read(drawn.Get(key, stream => Draw(svg, scale, whole, stream)));
    }

    private static void Draw(byte[] svg, float scale, bool whole, Stream target)
    {
        using var source = new SKSvg();
        using var picture = source.Load(new MemoryStream(svg)) ?? throw new FormatException("this is no picture");
        var bounds = picture.CullRect;
        if (bounds.Width <= 0 || bounds.Height <= 0)
            throw new FormatException("the picture has no size");

        var (width, height) = ((int)MathF.Ceiling(bounds.Width * scale), (int)MathF.Ceiling(bounds.Height * scale));
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(scale);
            canvas.Translate(-bounds.Left, -bounds.Top);
            canvas.DrawPicture(picture);
        }

        var visible = whole ? info.Rect : Visible(bitmap);
        int row = visible.Width * 4;
        byte[] pixels = new byte[row * visible.Height];
        for (int y = 0; y < visible.Height; y++)
            bitmap.GetPixelSpan().Slice((visible.Top + y) * info.RowBytes + visible.Left * 4, row).CopyTo(pixels.AsSpan(y * row));
        DrawnPicture.Write(target, new Vector2(bounds.Width, bounds.Height), scale, visible, pixels);
    }

    /// <summary>The smallest rectangle outside which every pixel is clear.</summary>
    private static SKRectI Visible(SKBitmap bitmap)
    {
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        for (int y = 0; y < bitmap.Height; y++)
        {
            var row = bitmap.GetPixelSpan().Slice(y * bitmap.RowBytes, bitmap.RowBytes);
            var (first, last) = (row.IndexOfAnyExcept((byte)0), row.LastIndexOfAnyExcept((byte)0));
            if (first < 0)
                continue;
            (left, right) = (Math.Min(left, first / 4), Math.Max(right, last / 4 + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? SKRectI.Empty : new(left, top, right, bottom);
    }
}
