namespace GameEngine;

/// <summary>A glyph texture, filled in rows of similar height.</summary>
internal sealed class GlyphPage(IGraphics graphics)
{
    public const int Size = 1024;

    private readonly List<(int Top, int Height, int Used)> _rows = [];
    private int _bottom;

    public Texture Texture { get; } = new(graphics, Size, Size);

    /// <summary>The glyphs to remove from the cache when the page is cleared.</summary>
    public List<GlyphKey> Glyphs { get; } = [];

    /// <summary>The last frame that used the page.</summary>
    public long LastUsed { get; set; }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        for (int i = 0; i < _rows.Count; i++)
        {
            var (top, rowHeight, used) = _rows[i];
            if (height > rowHeight || rowHeight - height > Math.Max(7, rowHeight / 4) || used + width > Size)
                continue;
            _rows[i] = (top, rowHeight, used + width);
            (x, y) = (used, top);
            return true;
        }
        (x, y) = (0, _bottom);
        if (_bottom + height > Size)
            return false;
        int tall = Math.Min((height + 7) / 8 * 8, Size - _bottom);
        _rows.Add((_bottom, tall, width));
        _bottom += tall;
        return true;
    }

    public void Clear()
    {
        _rows.Clear();
        Glyphs.Clear();
        _bottom = 0;
    }
}
