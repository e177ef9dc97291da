/*
 * Turns the triangles of a draw list into premultiplied pixels on the CPU. Draw splits the screen
 * into bands of rows; each band clears its rows and then walks all commands in list order, so
 * later triangles blend over earlier ones. Triangle prepares the per-pixel steps, Fill finds the
 * covered span of each row, and FillRow samples, shades and blends every pixel in it. Bands write
 * separate rows, so they need no lock.
 */
using System.Numerics;
using System.Runtime.Intrinsics;

namespace GameEngine;

/// <summary>Renders a draw list to pixels like the desktop's shader. Horizontal bands of the screen are drawn in parallel.</summary>
internal static class Rasteriser
{
    /// <summary>
    /// Black is opaque, with alpha in the top byte. PlainLook has 128 in each of its three bytes,
    /// which Shade would turn into three factors of 1, so it can skip that work.
    /// </summary>
    private const uint Black = 0xff000000,
        PlainLook = 0x808080;
    private const int BandHeight = 32;
    /// <summary>
    /// The luma weights sum to 1, so a grey pixel keeps its value at any saturation. W is 0 in both
    /// vectors because alpha takes no part in the look.
    /// </summary>
    private static readonly Vector4 _luma = new(.299f, .587f, .114f, 0),
        _rgb = new(1, 1, 1, 0);
    /// <summary>
    /// Replaces a texture id that is not found. Its single pixel is transparent, so such a texture
    /// draws nothing and such a mask hides its whole command.
    /// </summary>
    private static readonly Bitmap _nothing = new(1, 1);

    public static void Draw(DrawList list, IReadOnlyDictionary<int, Bitmap> textures, Bitmap screen, float pixelsPerUnit)
    {
        // Rounds up so that a partial band is drawn too: a height of 70 gives 3 bands, the last
        // with rows 64 to 69.
        int bands = (screen.Height + BandHeight - 1) / BandHeight;
        Parallel.For(
            0,
            bands,
            band =>
            {
                int top = band * BandHeight,
                    bottom = Math.Min(top + BandHeight, screen.Height);
                screen.Pixels.AsSpan(top * screen.Width, (bottom - top) * screen.Width).Fill(Black);
                foreach (ref readonly var command in list.Commands)
                    Draw(list, command, textures, new(screen, top, bottom, pixelsPerUnit));
            }
        );
    }

    /// <summary>The part of the screen that one thread draws.</summary>
    private readonly record struct Band(Bitmap Screen, int Top, int Bottom, float PixelsPerUnit)
    {
        /// <summary>
        /// Logical y points up while pixel rows count down from the top, so y is flipped here and
        /// flipped back in ToUnits.
        /// </summary>
        public Vector2 ToPixels(Vector2 unit) => new Vector2(unit.X, ScreenSize.Height - unit.Y) * PixelsPerUnit;

        public Vector2 ToUnits(Vector2 pixel) => new(pixel.X / PixelsPerUnit, ScreenSize.Height - pixel.Y / PixelsPerUnit);
    }

    private static void Draw(DrawList list, in DrawCommand command, IReadOnlyDictionary<int, Bitmap> textures, in Band band)
    {
        var indices = list.Indices.Slice(command.FirstIndex, command.IndexCount);
        var vertices = list.Vertices;
        var mask = command.Mask == 0 ? null : textures.GetValueOrDefault(command.Mask, _nothing);
        for (int i = 0; i < indices.Length; i += 3)
        {
            ref readonly var a = ref vertices[indices[i]];
            ref readonly var b = ref vertices[indices[i + 1]];
            ref readonly var c = ref vertices[indices[i + 2]];
            // The top byte of the first corner's Look selects one of the command's textures; the
            // lower three bytes are the look itself. Both hold for the whole triangle, so the
            // other corners' values are not read.
            var texture = textures.GetValueOrDefault(command.Textures[(int)(a.Look >> 24)], _nothing);
            if (new Triangle(a, b, c, texture, band) is { IsSeen: true } triangle)
                Fill(triangle, texture, mask, command.MaskFromScreen, band);
        }
    }

    /// <summary>A triangle's corners in pixels, from top to bottom, and the per-pixel steps of its texture coordinate and colour.</summary>
    private readonly struct Triangle
    {
        public readonly Vector2 Top,
            Middle,
            Bottom;
        public readonly bool IsSeen;
        public readonly uint Look;
        private readonly Vector2 _origin,
            _texel,
            _texelX,
            _texelY;
        private readonly Vector4 _color,
            _colorX,
            _colorY;
        private readonly int _side;
        private readonly float _spread;

        public Triangle(in Vertex a, in Vertex b, in Vertex c, Bitmap texture, in Band band)
        {
            Vector2 p = band.ToPixels(a.Position),
                q = band.ToPixels(b.Position),
                r = band.ToPixels(c.Position);
            // Twice the signed area. The sign depends on the winding and cancels out in the shares
            // below, so both windings are drawn. Zero means a triangle without a surface, which
            // must be left out before the divisions.
            float area = Cross(q - p, r - p);
            (Top, Middle, Bottom) = (p, q, r);
            // Three compare-and-swap steps sort the corners by height. p, q and r keep the order
            // of a, b and c, because the texture coordinates and colours belong to that order.
            if (Top.Y > Middle.Y)
                (Top, Middle) = (Middle, Top);
            if (Middle.Y > Bottom.Y)
                (Middle, Bottom) = (Bottom, Middle);
            if (Top.Y > Middle.Y)
                (Top, Middle) = (Middle, Top);
            IsSeen = area != 0 && Bottom.Y > band.Top && Top.Y < band.Bottom;
            if (!IsSeen)
                return;

            // The change of the second and third corner's barycentric weights per pixel in x and y.
            Vector2 shareX = new((r.Y - p.Y) / area, (p.Y - q.Y) / area),
                shareY = new((p.X - r.X) / area, (q.X - p.X) / area);
            var size = new Vector2(texture.Width, texture.Height);
            Vector2 texelB = (b.Uv - a.Uv) * size,
                texelC = (c.Uv - a.Uv) * size;
            Vector4 colorA = Unpack(a.Color) / 255,
                colorB = Unpack(b.Color) / 255 - colorA,
                colorC = Unpack(c.Color) / 255 - colorA;
            (_origin, Look) = (p, a.Look & 0xffffff);
            (_texel, _texelX, _texelY) = (a.Uv * size, texelB * shareX.X + texelC * shareX.Y, texelB * shareY.X + texelC * shareY.Y);
            // Texels passed per screen pixel along the faster axis, but at least 1, so an enlarged
            // texture counts as unscaled.
            float shrink = Math.Max(Math.Max(_texelX.Length(), _texelY.Length()), 1);
            // Samples per side of the grid in Read: a shrink of 1 takes 1 sample, 3 takes 2 x 2
            // and 6 takes 3 x 3.
            _side =
                shrink < 1.95f ? 1
                : shrink < 4.5f ? 2
                : 3;
            // The gap between samples as a fraction of a pixel step. A shrink of 4 gives 3.5 / 4 /
            // 2 = 0.4375, which is 1.75 texels. The cap stops the grid from widening further at
            // strong reductions: a shrink of 10 gives 0.25, or 2.5 texels.
            _spread = Math.Min(shrink - .5f, 7.5f) / shrink / _side;
            (_color, _colorX, _colorY) = (colorA, colorB * shareX.X + colorC * shareX.Y, colorB * shareY.X + colorC * shareY.Y);
        }

        public Vector2 TexelStep => _texelX;
        public Vector4 ColorStep => _colorX;

        public Vector2 TexelAt(Vector2 pixel) => _texel + _texelX * (pixel.X - _origin.X) + _texelY * (pixel.Y - _origin.Y);

        public Vector4 ColorAt(Vector2 pixel) => _color + _colorX * (pixel.X - _origin.X) + _colorY * (pixel.Y - _origin.Y);

        /// <summary>Supersamples a texture that is drawn scaled down.</summary>
        public Vector4 Read(Bitmap texture, Vector2 texel)
        {
            if (_side == 1)
                return Sample(texture, texel);
            // Steps back by half the grid's extent so that the samples are centred on the texel:
            // half a gap for 2 per side, a whole one for 3.
            var first = texel - (_texelX + _texelY) * _spread * (_side - 1) / 2;
            var sum = Vector4.Zero;
            for (int y = 0; y < _side; y++)
            for (int x = 0; x < _side; x++)
                sum += Sample(texture, first + (_texelX * x + _texelY * y) * _spread);
            return sum / (_side * _side);
        }

        private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    private static void Fill(in Triangle triangle, Bitmap texture, Bitmap? mask, in Matrix3x2 maskFromScreen, in Band band)
    {
        // Takes the rows whose centre is at or below the top corner and above the bottom one. From
        // 2.5 to 4.5 these are rows 2 and 3; row 4 is left to a triangle that starts there.
        int first = Math.Max(band.Top, FirstCentre(triangle.Top.Y)),
            end = Math.Min(band.Bottom, FirstCentre(triangle.Bottom.Y));
        for (int y = first; y < end; y++)
        {
            // Every edge is evaluated from its upper end, so triangles that share it neither overlap nor leave a gap.
            float centre = y + .5f;
            // The edge from top to bottom spans every row, while the opposite side changes edge at
            // the middle corner.
            float one = CrossingAt(centre, triangle.Top, triangle.Bottom);
            float other =
                centre < triangle.Middle.Y
                    ? CrossingAt(centre, triangle.Top, triangle.Middle)
                    : CrossingAt(centre, triangle.Middle, triangle.Bottom);
            int left = Math.Max(0, FirstCentre(Math.Min(one, other))),
                right = Math.Min(band.Screen.Width, FirstCentre(Math.Max(one, other)));
            // A sliver between two pixel centres or a span off the screen covers nothing, and a
            // negative length would make the slice throw.
            if (left >= right)
                continue;
            var start = new Vector2(left + .5f, centre);
            var row = band.Screen.Pixels.AsSpan(y * band.Screen.Width + left, right - left);
            if (mask is null)
                FillRow(row, triangle, start, texture);
            else
                FillRow(row, triangle, start, texture, mask, maskFromScreen, band);
        }
    }

    /// <summary>
    /// Texture coordinate and colour are linear in x, so they are computed once for the row's first
    /// pixel and then advanced by addition.
    /// </summary>
    private static void FillRow(Span<uint> row, in Triangle triangle, Vector2 start, Bitmap texture)
    {
        Vector2 texel = triangle.TexelAt(start),
            texelStep = triangle.TexelStep;
        Vector4 color = triangle.ColorAt(start),
            colorStep = triangle.ColorStep;
        foreach (ref uint pixel in row)
        {
            Blend(ref pixel, Shade(triangle.Read(texture, texel), color, triangle.Look));
            texel += texelStep;
            color += colorStep;
        }
    }

    private static void FillRow(
        Span<uint> row,
        in Triangle triangle,
        Vector2 start,
        Bitmap texture,
        Bitmap mask,
        in Matrix3x2 maskFromScreen,
        in Band band
    )
    {
        var maskSize = new Vector2(mask.Width, mask.Height);
        for (int x = 0; x < row.Length; x++)
        {
            var at = start + new Vector2(x, 0);
            // The pixel centre goes back to logical units, then through the matrix to mask
            // coordinates from 0 to 1, then to texels. Only the mask's alpha counts, and beyond
            // its border the edge value continues.
            float solid = Sample(mask, Vector2.Transform(band.ToUnits(at), maskFromScreen) * maskSize).W / 255;
            Blend(ref row[x], Shade(triangle.Read(texture, triangle.TexelAt(at)), triangle.ColorAt(at), triangle.Look) * solid);
        }
    }

    /// <summary>The first pixel whose centre is at or after this coordinate.</summary>
    private static int FirstCentre(float at) => (int)MathF.Ceiling(at - .5f);

    /// <summary>
    /// Interpolates the edge's x at height y. The two heights must differ, which holds because Fill
    /// asks only for rows between them.
    /// </summary>
    private static float CrossingAt(float y, Vector2 upper, Vector2 lower) =>
        upper.X + (y - upper.Y) * (lower.X - upper.X) / (lower.Y - upper.Y);

    /// <summary>Applies the colour and the look. The pixel and the result are premultiplied and range from 0 to 255.</summary>
    private static Vector4 Shade(Vector4 pixel, Vector4 color, uint look)
    {
        if (pixel.W == 0)
            return default;
        var alpha = new Vector4(pixel.W);
        // Tints only red, green and blue. The colour's own alpha waits until the end, so that the
        // look is computed against the texture's alpha.
        pixel *= color with { W = 1 };
        if (look != PlainLook)
        {
            // A byte of 128 means a factor of 1, 0 means 0 and 255 almost 2.
            float saturation = (look & 255) / 128f,
                brightness = (look >> 8 & 255) / 128f,
                contrast = (look >> 16 & 255) / 128f;
            pixel *= _rgb * brightness;
            pixel = Vector4.Lerp(new(Vector4.Dot(pixel, _luma)), pixel, saturation);
            // Contrast moves values away from or towards half the alpha, the premultiplied
            // mid-grey. With alpha 200 and a factor of 0.5, 150 becomes 125 and 60 becomes 80.
            pixel = Vector4.Lerp(alpha / 2, pixel, contrast);
            // A premultiplied channel may not exceed its alpha. The steps above also changed W, so
            // it is restored here.
            pixel = Vector4.Clamp(pixel, Vector4.Zero, alpha) with { W = alpha.W };
        }
        return pixel * color.W;
    }

    private static void Blend(ref uint pixel, Vector4 over)
    {
        // Premultiplied source-over: an alpha of 51 keeps 80% of the old pixel, and 51 + 255 * 0.8
        // leaves the screen at 255.
        if (over.W > 0)
            pixel = Pack(over + Unpack(pixel) * (1 - over.W / 255));
    }

    /// <summary>Samples bilinearly, clamped at the texture's edges.</summary>
    private static Vector4 Sample(Bitmap texture, Vector2 texel)
    {
        // Texel centres lie at halves, so 3.5 becomes 3 and reads that texel unblended. The clamp
        // keeps the index inside the array.
        texel = Vector2.Clamp(texel - new Vector2(.5f), Vector2.Zero, new(texture.Width - 1, texture.Height - 1));
        int x = (int)texel.X,
            y = (int)texel.Y;
        // In the last column or row the offset is 0, so the edge texel serves as its own
        // neighbour.
        int right = x + 1 < texture.Width ? 1 : 0,
            down = y + 1 < texture.Height ? texture.Width : 0;
        uint[] pixels = texture.Pixels;
        int at = y * texture.Width + x;
        uint a = pixels[at],
            b = pixels[at + right],
            c = pixels[at + down],
            d = pixels[at + down + right];
        // Equal neighbours blend to themselves, so flat areas skip the interpolation.
        if (a == b && a == c && a == d)
            return Unpack(a);
        return Vector4.Lerp(Vector4.Lerp(Unpack(a), Unpack(b), texel.X - x), Vector4.Lerp(Unpack(c), Unpack(d), texel.X - x), texel.Y - y);
    }

    private static Vector4 Unpack(uint pixel)
    {
        // The upper bytes are undefined here, but the two widenings read only the lowest four. Red
        // ends up in X and alpha in W.
        var bytes = Vector128.CreateScalarUnsafe(pixel).AsByte();
        return Vector128.ConvertToSingle(Vector128.WidenLower(Vector128.WidenLower(bytes)).AsInt32()).AsVector4();
    }

    private static uint Pack(Vector4 color)
    {
        // Adding a half before the truncation rounds to the nearest whole number, and the clamp
        // makes each value fit a byte before narrowing.
        var whole = Vector128.ConvertToInt32(Vector4.Clamp(color + new Vector4(.5f), Vector4.Zero, new(255)).AsVector128());
        var bytes = Vector128.Narrow(Vector128.Narrow(whole.AsUInt32(), default), default);
        return bytes.AsUInt32().ToScalar();
    }
}
