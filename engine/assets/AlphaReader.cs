using System.Numerics;

namespace GameEngine;

/// <summary>Looks up single pixels of the atlas, for touches on pictures with holes. Keeps the stripe that it read last.</summary>
internal sealed class AlphaReader(ContentPack pack)
{
    private (int Page, int Stripe) _read = (-1, -1);
    private byte[] _pixels = [];

    public float At(SpriteRecord sprite, Vector2 point)
    {
        // From the whole picture to its filled part on the page, whose rows run downwards.
        var inside =
            (point * sprite.Size - new Vector2(sprite.Padding.X, sprite.Padding.Y))
            / (sprite.Size - new Vector2(sprite.Padding.X + sprite.Padding.Z, sprite.Padding.Y + sprite.Padding.W));
        if (inside.X is < 0 or >= 1 || inside.Y is <= 0 or > 1)
            return 0;
        int x = sprite.X + (int)(inside.X * sprite.Width),
            y = sprite.Y + (int)((1 - inside.Y) * sprite.Height);
        var place = (sprite.Page, y / PageRecord.StripeRows);
        var page = pack.Pages[sprite.Page];
        if (_read != place)
        {
            if (_pixels.Length < page.Bytes(0))
                _pixels = new byte[page.Bytes(0)];
            pack.ReadStripe(sprite.Page, place.Item2, _pixels);
            _read = place;
        }
        return _pixels[(y % PageRecord.StripeRows * page.Width + x) * 4 + 3] / 255f;
    }
}
