/*
 * Keeps a bitmap for each texture that the base class records, and renders the last draw list on
 * demand. Draw only stores the list and marks the screen as outdated; the first read of the pixels
 * runs the rasteriser, and later reads reuse its result until the next Draw. The picture therefore
 * shows the list and textures as they are at that first read.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace GameEngine;

/// <summary>
/// A software renderer that matches the desktop's shader, for tests and tools. A frame is rendered only when its pixels are read.
/// </summary>
public sealed class SoftwareGraphics : HeadlessGraphics
{
    private readonly Dictionary<int, Bitmap> _bitmaps = [];
    private Bitmap _screen = new(0, 0);
    private bool _isDrawn;

    public int Width => (int)MathF.Round(ScreenSize.Width * PixelsPerUnit);
    public int Height => (int)MathF.Round(ScreenSize.Height * PixelsPerUnit);

    /// <summary>The last frame, row by row from the top: red, green, blue and alpha of each pixel.</summary>
    public ReadOnlySpan<byte> Pixels => MemoryMarshal.AsBytes(Screen.Pixels.AsSpan());

    /// <summary>The colour at a point of the logical screen.</summary>
    public Color ColorAt(float x, float y)
    {
        // Rows count from the top, so y is flipped: at 2 pixels per unit, a point 1 unit below the
        // top is in row 2.
        uint pixel = Screen.Pixels[(int)((ScreenSize.Height - y) * PixelsPerUnit) * Width + (int)(x * PixelsPerUnit)];
        return new((pixel & 255) / 255f, (pixel >> 8 & 255) / 255f, (pixel >> 16 & 255) / 255f, (pixel >> 24) / 255f);
    }

    /// <summary>
    /// Creates a missing folder and overwrites an existing file.
    /// </summary>
    public void SavePng(string file)
    {
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque), Pixels);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    public override int CreateTexture(int width, int height, bool isCleared = true)
    {
        // isCleared makes no difference here, because a new bitmap's array starts at zero, which
        // is transparent.
        int texture = base.CreateTexture(width, height);
        _bitmaps.Add(texture, new(width, height));
        return texture;
    }

    public override void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        // Runs first because it throws on an unknown texture, a wrong length or an area outside
        // the texture, before any row is copied.
        base.UpdateTexture(texture, x, y, width, height, rgba);
        var bitmap = _bitmaps[texture];
        var pixels = MemoryMarshal.Cast<byte, uint>(rgba);
        for (int row = 0; row < height; row++)
            pixels.Slice(row * width, width).CopyTo(bitmap.Pixels.AsSpan((y + row) * bitmap.Width + x));
    }

    public override void DeleteTexture(int texture)
    {
        base.DeleteTexture(texture);
        _bitmaps.Remove(texture);
    }

    public override void Draw(DrawList list)
    {
        base.Draw(list);
        _isDrawn = false;
    }

    private Bitmap Screen
    {
        get
        {
            if (_isDrawn)
                return _screen;
            // The size follows ScreenSize and PixelsPerUnit, so a change of either needs a new
            // bitmap.
            if (_screen.Width != Width || _screen.Height != Height)
                _screen = new(Width, Height);
            Rasteriser.Draw(LastFrame, _bitmaps, _screen, PixelsPerUnit);
            _isDrawn = true;
            return _screen;
        }
    }
}
