namespace GameEngine;

/// <summary>A picture on the graphics card, premultiplied RGBA. What has not arrived there yet is not drawn.</summary>
public sealed class Texture
{
    private readonly IGraphics _graphics;

    public Texture(IGraphics graphics, int width, int height, bool now = true)
    {
        _graphics = graphics;
        Width = width;
        Height = height;
        if (now)
            Create();
    }

    /// <summary>0 while it has no place on the card.</summary>
    public int Id { get; private set; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Transparent at first.</summary>
    public void Create()
    {
        if (Id == 0)
            Id = _graphics.CreateTexture(Width, Height);
    }

    public void Update(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (Id != 0)
            _graphics.UpdateTexture(Id, x, y, width, height, rgba);
    }

    /// <summary>Gives the memory back. Sprites that lie on it stay valid and are seen again when it is created and filled anew.</summary>
    public void Free()
    {
        if (Id != 0)
            _graphics.DeleteTexture(Id);
        Id = 0;
    }
}
