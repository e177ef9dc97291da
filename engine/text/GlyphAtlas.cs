namespace GameEngine;

/// <summary>
/// Caches rasterised glyphs, by size, in a few textures that all texts share. When they are full, the least recently used page is cleared.
/// </summary>
internal sealed class GlyphAtlas(IGraphics graphics, Clock clock)
{
    /// <summary>More pages are added only when a single frame needs them all.</summary>
    private const int UsualPages = 8;

    private readonly Dictionary<GlyphKey, GlyphImage> _images = [];
    private readonly List<GlyphPage> _pages = [];
    private readonly GlyphPen _pen = new();
    private float _pixelsPerUnit,
        _lastPixelsPerUnit;
    private double _resized;

    /// <summary>The resolution of glyphs. It follows the window only after a resize has ended; until then text is stretched.</summary>
    public float PixelsPerUnit
    {
        get
        {
            float now = graphics.PixelsPerUnit;
            if (now != _lastPixelsPerUnit)
                (_lastPixelsPerUnit, _resized) = (now, clock.RealTime);
            if (_pixelsPerUnit == 0 || clock.RealTime > _resized + .15)
                _pixelsPerUnit = now;
            return _pixelsPerUnit;
        }
    }

    public GlyphImage Get(in GlyphKey key)
    {
        if (!_images.TryGetValue(key, out var image))
            _images[key] = image = Draw(key);
        if (image.Page is { } page)
            page.LastUsed = clock.Frame;
        return image;
    }

    private GlyphImage Draw(in GlyphKey key)
    {
        var pixels = _pen.Draw(key, out int left, out int top, out int width, out int height);
        if (pixels.IsEmpty || Math.Max(width, height) > GlyphPage.Size)
            return default;
        var page = FindRoom(width, height, out int x, out int y);
        page.Texture.Update(x, y, width, height, pixels);
        page.Glyphs.Add(key);
        const float unit = 1f / GlyphPage.Size;
        return new(page, new(x * unit, y * unit, width * unit, height * unit), left, top, width, height);
    }

    private GlyphPage FindRoom(int width, int height, out int x, out int y)
    {
        foreach (var open in _pages)
            if (open.TryPlace(width, height, out x, out y))
                return open;
        var page = _pages.Count < UsualPages ? null : _pages.MinBy(page => page.LastUsed);
        if (page is null || page.LastUsed == clock.Frame)
            _pages.Add(page = new(graphics));
        else
            Empty(page);
        page.TryPlace(width, height, out x, out y);
        return page;
    }

    private void Empty(GlyphPage page)
    {
        foreach (var glyph in page.Glyphs)
            _images.Remove(glyph);
        page.Clear();
    }
}
