namespace GameEngine;

/// <summary>A picture on the graphics card, premultiplied RGBA. What has not arrived there yet is not drawn.</summary>
public sealed class Texture
{
    private readonly IGraphics _graphics;
    private int _id;
    private bool _isFilling;

    /// <param name="now">Transparent at once; else it has no place on the card until <see cref="BeginFilling"/>.</param>
    public Texture(IGraphics graphics, int width, int height, bool now = true)
    {
        _graphics = graphics;
        Width = width;
        Height = height;
        if (now)
            _id = graphics.CreateTexture(width, height);
    }

    /// <summary>0 while it cannot be drawn.</summary>
    public int Id => _isFilling ? 0 : _id;
    public int Width { get; }
    public int Height { get; }

    /// <summary>Takes a place on the card if it has none. All of it must be written before <see cref="EndFilling"/> shows it.</summary>
    public void BeginFilling()
    {
        if (_id == 0)
            (_id, _isFilling) = (_graphics.CreateTexture(Width, Height, isCleared: false), true);
    }

    public void EndFilling() => _isFilling = false;

    public void Update(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (_id != 0)
            _graphics.UpdateTexture(_id, x, y, width, height, rgba);
    }

    /// <summary>Gives the memory back. Sprites that lie on it stay valid and are seen again when it is filled anew.</summary>
    public void Free()
    {
        if (_id != 0)
            _graphics.DeleteTexture(_id);
        _id = 0;
    }
}
