namespace GameEngine;

/// <summary>A premultiplied RGBA texture on the graphics card. Nothing is drawn with it until it has been created there.</summary>
public sealed class Texture
{
    private readonly IGraphics _graphics;
    private int _id;
    private bool _isFilling;

    /// <param name="now">True allocates a transparent texture immediately; false defers that to <see cref="BeginFilling"/>.</param>
    public Texture(IGraphics graphics, int width, int height, bool now = true)
    {
        _graphics = graphics;
        Width = width;
        Height = height;
        if (now)
            _id = graphics.CreateTexture(width, height);
    }

    /// <summary>The backend's id; 0 while the texture is not allocated or still being filled.</summary>
    public int Id => _isFilling ? 0 : _id;
    public int Width { get; }
    public int Height { get; }

    /// <summary>
    /// Allocates the texture if necessary. All its pixels must be written before <see cref="EndFilling"/> makes it visible.
    /// </summary>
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

    /// <summary>Frees the texture's memory. Its sprites stay valid and reappear when it is filled again.</summary>
    public void Free()
    {
        if (_id != 0)
            _graphics.DeleteTexture(_id);
        _id = 0;
    }
}
