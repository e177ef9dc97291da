using System.Buffers;
using System.Numerics;

namespace GameEngine;

/// <summary>
/// Reads the alpha of single atlas pixels for hit tests. Unpacking a stripe takes about a millisecond, so the sprite's part of each stripe
/// is cached.
/// </summary>
internal sealed class AlphaReader(ContentPack pack)
{
    private const int MaxCachedBytes = 4 << 20;

    private readonly Dictionary<(int Page, int X, int Y), byte[]> _pieces = [];
    private int _bytesKept;

    public float At(SpriteRecord sprite, Vector2 point)
    {
        // Converts from the whole sprite to its trimmed part on the page, whose rows run downwards.
        var inside =
            (point * sprite.Size - new Vector2(sprite.Padding.X, sprite.Padding.Y))
            / (sprite.Size - new Vector2(sprite.Padding.X + sprite.Padding.Z, sprite.Padding.Y + sprite.Padding.W));
        if (inside is not { X: >= 0 and < 1, Y: > 0 and <= 1 })
            return 0;
        int x = Math.Min((int)(inside.X * sprite.Width), sprite.Width - 1),
            y = sprite.Y + Math.Min((int)((1 - inside.Y) * sprite.Height), sprite.Height - 1),
            top = Math.Max(sprite.Y, y - y % PageRecord.StripeRows);
        if (!_pieces.TryGetValue((sprite.Page, sprite.X, top), out byte[]? piece))
            piece = Read(sprite, top);
        return piece[(y - top) * sprite.Width + x] / 255f;
    }

    /// <summary>Reads and caches a sprite's alpha from this row of the page to the end of its stripe.</summary>
    private byte[] Read(SpriteRecord sprite, int top)
    {
        var page = pack.Pages[sprite.Page];
        var (stripe, firstRow) = Math.DivRem(top, PageRecord.StripeRows);
        int rows = Math.Min(PageRecord.StripeRows - firstRow, sprite.Y + sprite.Height - top);
        byte[] pixels = ArrayPool<byte>.Shared.Rent(page.Bytes(stripe));
        pack.ReadStripe(sprite.Page, stripe, pixels);
        byte[] piece = new byte[rows * sprite.Width];
        for (int row = 0; row < rows; row++)
        for (int x = 0; x < sprite.Width; x++)
            piece[row * sprite.Width + x] = pixels[((firstRow + row) * page.Width + sprite.X + x) * 4 + 3];
        ArrayPool<byte>.Shared.Return(pixels);
        if ((_bytesKept += piece.Length) > MaxCachedBytes)
        {
            _pieces.Clear();
            _bytesKept = piece.Length;
        }
        return _pieces[(sprite.Page, sprite.X, top)] = piece;
    }
}
