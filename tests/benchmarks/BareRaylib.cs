/*
 * Draws sprites straight through Raylib as a baseline for other drawing. The constructor uploads
 * the texture, Add queues sprites and Show puts them on the screen. Raylib's window must be open
 * from construction to Dispose, because the texture belongs to its graphics context.
 */
using System.Numerics;
using GameEngine;
using Raylib_cs;

namespace Tests.Benchmarks;

/// <summary>The yardstick: sprites from one texture, drawn with nothing but Raylib.</summary>
internal sealed class BareRaylib : IDisposable
{
    public const int SpriteSize = 128;

    /// <summary>
    /// The texture is 16 * 128 = 2048 pixels wide and high and has 256 cells, so sprite 256 uses
    /// the first cell again.
    /// </summary>
    private const int SpritesPerRow = 16;

    private readonly Texture2D _atlas;

    public BareRaylib()
    {
        var image = Raylib.GenImageColor(SpriteSize * SpritesPerRow, SpriteSize * SpritesPerRow, new(200, 150, 100, 200));
        _atlas = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        Raylib.SetTextureFilter(_atlas, TextureFilter.Bilinear);
    }

    /// <summary>Fills Raylib's batch with sprites that lie on the screen.</summary>
    public void Add(int sprites, float size)
    {
        for (int i = 0; i < sprites; i++)
            Raylib.DrawTexturePro(
                _atlas,
                new(i % SpritesPerRow * SpriteSize, i / SpritesPerRow % SpritesPerRow * SpriteSize, SpriteSize, SpriteSize),
                new(i * 37 % (ScreenSize.Width - size), i * 53 % (ScreenSize.Height - size), size, size),
                Vector2.Zero,
                0,
                Raylib_cs.Color.White
            );
    }

    public static void Show()
    {
        // The buffer is cleared before the batch is flushed, or the clear would wipe the sprites.
        Rlgl.ClearScreenBuffers();
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
    }

    public void Dispose() => Raylib.UnloadTexture(_atlas);
}
