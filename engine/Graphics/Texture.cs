namespace GameEngine;

/// <summary>A picture on the graphics card, premultiplied RGBA. It can be drawn from the start; what has not arrived yet is transparent.</summary>
public sealed class Texture : EngineObject
{
    private readonly IGraphics _graphics;

    public Texture(IGraphics graphics, int width, int height)
    {
        _graphics = graphics;
        Width = width;
        Height = height;
        Id = graphics.CreateTexture(width, height);
    }

    public int Id { get; }
    public int Width { get; }
    public int Height { get; }

    public void Update(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (!IsDestroyed)
            _graphics.UpdateTexture(Id, x, y, width, height, rgba);
    }

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        _graphics.DeleteTexture(Id);
    }
}
