namespace GameEngine;

/// <summary>The graphics backend.</summary>
public interface IGraphics
{
    /// <summary>Window pixels per unit of the logical screen; text is rasterised at this resolution.</summary>
    float PixelsPerUnit { get; }

    /// <summary>When false, as in most tests, textures are not unpacked.</summary>
    bool NeedsPixels => true;

    /// <summary>Creates a transparent, premultiplied RGBA texture and returns its id, which is above 0.</summary>
    /// <param name="isCleared">False is much faster, but leaves the pixels undefined until they are written.</param>
    int CreateTexture(int width, int height, bool isCleared = true);
    void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba);
    void DeleteTexture(int texture);

    /// <summary>Clears the screen and draws the list.</summary>
    void Draw(DrawList list);
}
