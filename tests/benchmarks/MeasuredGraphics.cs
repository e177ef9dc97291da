using Desktop;
using GameEngine;

namespace Tests.Benchmarks;

/// <summary>
/// The graphics of the real window. Textures always go there, but frames only while <see cref="Shows"/> is set: without a graphics card,
/// drawing them would hide what the game itself costs.
/// </summary>
internal sealed class MeasuredGraphics(WindowGraphics real) : IGraphics
{
    private readonly Dictionary<int, long> _textureBytes = [];

    public bool Shows { get; set; }

    public DrawList LastFrame { get; private set; } = new();

    public long TextureBytes => _textureBytes.Values.Sum();

    public float PixelsPerUnit => real.PixelsPerUnit;

    public int CreateTexture(int width, int height, bool isCleared = true)
    {
        int texture = real.CreateTexture(width, height, isCleared);
        _textureBytes[texture] = width * height * 4L;
        return texture;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba) =>
        real.UpdateTexture(texture, x, y, width, height, rgba);

    public void DeleteTexture(int texture)
    {
        _textureBytes.Remove(texture);
        real.DeleteTexture(texture);
    }

    public void Draw(DrawList list)
    {
        LastFrame = list;
        if (!Shows)
            return;
        real.Draw(list);
        Raylib_cs.Raylib.SwapScreenBuffer();
    }

    /// <summary>For a new start of the game, which finds no textures of the last one.</summary>
    public MeasuredGraphics Emptied()
    {
        foreach (int texture in _textureBytes.Keys.ToList())
            DeleteTexture(texture);
        return this;
    }
}
