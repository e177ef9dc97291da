/*
 * Checks the pixels that SoftwareGraphics draws from a DrawList. A test makes textures, adds
 * rectangles to _list with Quad, has the whole list drawn at once, and compares single pixels
 * through Expect. Colours are packed with red in the lowest byte and alpha in the highest, and y
 * grows upwards on the screen.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Services;

public class SoftwareGraphicsTests
{
    /// <summary>
    /// A look has three bytes, from low to high saturation, brightness and contrast. 0x80 in each
    /// leaves a picture as it is.
    /// </summary>
    private const uint White = 0xffffffff,
        Plain = 0x808080;
    private readonly SoftwareGraphics _graphics = new();
    private readonly DrawList _list = new();

    /// <summary>
    /// The texture is (255, 128, 0). Without saturation it becomes .299 · 255 + .587 · 128 = 151 in
    /// all channels. Brightness 0x40 is half of 0x80 and halves the colour, and contrast 0 leaves
    /// just the middle, 128.
    /// </summary>
    [Theory]
    [InlineData(0xffffffff, Plain, 255, 128, 0, "a picture comes out as it is")]
    [InlineData(0xff0000ff, Plain, 255, 0, 0, "the colour multiplies")]
    [InlineData(0x80ffffff, Plain, 128, 64, 0, "half clear over black")]
    [InlineData(0xffffffff, 0x808000, 151, 151, 151, "no saturation is grey")]
    [InlineData(0xffffffff, 0x804080, 128, 64, 0, "half the brightness")]
    [InlineData(0xffffffff, 0x008080, 128, 128, 128, "no contrast is the middle grey")]
    [InlineData(0xffffffff, 0xff8080, 255, 128, 0, "more contrast stays within the colours")]
    public void Colours_follow_the_look(uint color, uint look, int r, int g, int b, string why)
    {
        int texture = Texture(2, 2, 0xff0080ff);
        Quad(texture, new(100, 100, 50, 50), color, look);
        _graphics.Draw(_list);
        Expect(r, g, b, _graphics.ColorAt(125, 125), why);
        Expect(0, 0, 0, _graphics.ColorAt(99, 125), "nothing beside it");
    }

    [Fact]
    public void Neighbours_neither_overlap_nor_leave_gaps()
    {
        // Translucent quads at fractional positions: a pixel drawn twice would be brighter, a missed one black.
        int texture = Texture(2, 2, White);
        var random = new Random(5);
        // Neighbours are 37 apart and moved by less than 9, so the edges stay in ascending order
        // and each gap is at least 28 wide.
        float[] edges = [.. Enumerable.Range(0, 12).Select(i => 100 + i * 37 + random.NextSingle() * 9)];
        for (int i = 1; i < edges.Length; i++)
        for (int j = 1; j < edges.Length; j++)
            Quad(texture, new(edges[i - 1], edges[j - 1], edges[i] - edges[i - 1], edges[j] - edges[j - 1]), 0x80ffffff, Plain, slant: .3f);
        _graphics.Draw(_list);
        // Only pixels well inside are read. The slant moves the left edge to at most 109 + .3 ·
        // 499, about 259, in the highest row, so x begins at 260. Drawn once over black gives 128,
        // drawn twice would give about 192.
        for (int y = 110; y < 500; y++)
        for (int x = 260; x < 500; x++)
            Expect(128, 128, 128, _graphics.ColorAt(x, y), $"{x}, {y}");
    }

    [Fact]
    public void Pictures_stand_upright_and_are_smooth_between_their_pixels()
    {
        int texture = _graphics.CreateTexture(2, 2);
        // Row 0 is red and row 1 blue, four bytes per pixel in the order red, green, blue, alpha.
        _graphics.UpdateTexture(texture, 0, 0, 2, 1, [255, 0, 0, 255, 255, 0, 0, 255]);
        _graphics.UpdateTexture(texture, 0, 1, 2, 1, [0, 0, 255, 255, 0, 0, 255, 255]);
        Quad(texture, new(0, 0, 200, 200), White, Plain);
        _graphics.Draw(_list);
        Expect(255, 0, 0, _graphics.ColorAt(100, 190), "first row on top");
        Expect(0, 0, 255, _graphics.ColorAt(100, 10), "last row below");
        Expect(128, 0, 128, _graphics.ColorAt(100, 100), "half way");
    }

    [Fact]
    public void A_mask_cuts_by_its_alpha()
    {
        int texture = Texture(2, 2, White),
            mask = _graphics.CreateTexture(2, 1);
        _graphics.UpdateTexture(mask, 0, 0, 2, 1, [0, 0, 0, 0, 255, 255, 255, 255]);
        // The matrix maps the screen's 0 to 200 onto the mask's 0 to 1, so x = 20 falls at .1 on
        // the clear pixel and x = 180 at .9 on the solid one.
        Quad(texture, new(0, 0, 200, 200), White, Plain, mask: mask, maskFromScreen: Matrix3x2.CreateScale(1 / 200f));
        _graphics.Draw(_list);
        Expect(0, 0, 0, _graphics.ColorAt(20, 100), "clear side");
        Expect(255, 255, 255, _graphics.ColorAt(180, 100), "solid side");
    }

    private int Texture(int width, int height, uint pixel)
    {
        int texture = _graphics.CreateTexture(width, height);
        uint[] pixels = [.. Enumerable.Repeat(pixel, width * height)];
        _graphics.UpdateTexture(texture, 0, 0, width, height, System.Runtime.InteropServices.MemoryMarshal.AsBytes(pixels.AsSpan()));
        return texture;
    }

    private void Quad(int texture, Rect area, uint color, uint look, float slant = 0, int mask = 0, Matrix3x2 maskFromScreen = default)
    {
        // Add reserves room for 4 vertices and 6 indices. Indices count over the whole list, hence
        // first is added to each. The slot shares one number with the look and has to go into each
        // vertex.
        _list.Add(texture, 4, 6, out var vertices, out var indices, out int first, out uint slot, mask, maskFromScreen);
        Span<Vector2> corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        for (int i = 0; i < 4; i++)
        {
            var at = area.Min + corners[i] * area.Size;
            // The slant shifts x by the height, so rectangles that share an edge still share it
            // afterwards. V is turned round because row 0 of a picture is its top.
            vertices[i] = new()
            {
                Position = at with { X = at.X + at.Y * slant },
                Uv = corners[i] with { Y = 1 - corners[i].Y },
                Color = color,
                Look = look | slot,
            };
        }
        ReadOnlySpan<int> quad = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < 6; i++)
            indices[i] = first + quad[i];
    }

    /// <summary>
    /// Channels may be off by less than 3 of 255, which leaves room for rounding.
    /// </summary>
    private static void Expect(int r, int g, int b, Color found, string why) =>
        Assert.True(
            Math.Abs(found.R * 255 - r) < 3 && Math.Abs(found.G * 255 - g) < 3 && Math.Abs(found.B * 255 - b) < 3,
            $"{why}: {found}"
        );
}
