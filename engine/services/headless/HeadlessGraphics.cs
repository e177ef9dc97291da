namespace GameEngine;

/// <summary>A graphics backend that draws nothing. It records the live textures and the last frame's draw list.</summary>
public class HeadlessGraphics : IGraphics
{
    private readonly Dictionary<int, (int Width, int Height)> _textures = [];
    private int _lastTexture;

    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>While false, atlas pages are not unpacked; <see cref="AssetStore.FinishPictures"/> catches up once it is true again.</summary>
    public bool NeedsPixels { get; set; } = true;

    /// <summary>The sizes of all textures that are not deleted.</summary>
    public IReadOnlyDictionary<int, (int Width, int Height)> Textures => _textures;

    /// <summary>The draw list of the last frame. The next frame reuses the same list.</summary>
    public DrawList LastFrame { get; private set; } = new();

    public virtual int CreateTexture(int width, int height, bool isCleared = true)
    {
        _textures.Add(++_lastTexture, (width, height));
        return _lastTexture;
    }

    public virtual void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        var size = _textures[texture];
        if (x < 0 || y < 0 || x + width > size.Width || y + height > size.Height || rgba.Length != width * height * 4)
            throw new ArgumentException(
                $"{rgba.Length} bytes for {width} x {height} pixels at {x}, {y} do not fit a texture of {size.Width} x {size.Height}."
            );
    }

    public virtual void DeleteTexture(int texture) => _textures.Remove(texture);

    public virtual void Draw(DrawList list) => LastFrame = list;
}
