namespace GameEngine;

/// <summary>The graphics card, as far as the engine needs it.</summary>
public interface IGraphics
{
    /// <summary>Pixels of the window for one unit of the logical screen; texts are drawn that sharp.</summary>
    float PixelsPerUnit { get; }

    /// <summary>False where nobody looks at the pictures; then none are unpacked.</summary>
    bool NeedsPixels => true;

    /// <summary>A transparent texture for premultiplied RGBA. Its number is above 0.</summary>
    /// <param name="isCleared">False saves much time, but what is not written afterwards may hold anything.</param>
    int CreateTexture(int width, int height, bool isCleared = true);
    void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba);
    void DeleteTexture(int texture);

    /// <summary>Clears the screen and draws the list.</summary>
    void Draw(DrawList list);
}
