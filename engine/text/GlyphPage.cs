namespace GameEngine;

/// <summary>A texture full of glyphs, in rows of similar height.</summary>
internal sealed class GlyphPage(IGraphics graphics)
{
    public const int Size = 1024;

    private readonly List<(int Top, int Height, int Used)> _rows = [];
    private int _bottom;

    public Texture Texture { get; } = new(graphics, Size, Size);

    /// <summary>What has to be forgotten when the page is used anew.</summary>
    public List<GlyphKey> Glyphs { get; } = [];

    /// <summary>The last frame that drew something of it.</summary>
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
