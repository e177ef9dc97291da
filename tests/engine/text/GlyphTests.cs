/*
 * Checks letters as pixels, drawn by SoftwareGraphics on a TextStage. One test measures the bounds
 * of the ink to see where letters stand. The other fills the letter textures until they are used
 * anew and compares whole pictures.
 */
using GameEngine;

namespace Tests.Engine.Texts;

public sealed class GlyphTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(1.44f)]
    public void Letters_stand_in_the_middle_of_their_rectangle(float sharpness)
    {
        var graphics = new SoftwareGraphics { PixelsPerUnit = sharpness };
        using var stage = new TextStage(graphics);
        var text = stage.Add("HOH", 300, 100, 40);
        text.Alignment = Alignment.Center;
        text.Color = Color.White;
        stage.Step();
        var (left, top, right, bottom) = Ink(graphics);
        // Ink is measured in pixels and texts in units, so widths and tolerances are multiplied by
        // the sharpness. HOH is symmetrical, so its ink has the same middle as its rectangle.
        Assert.Equal(graphics.Width / 2f, (left + right) / 2f, 1.5f * sharpness);
        Assert.Equal(graphics.Height / 2f, (top + bottom) / 2f, 2f * sharpness);
        Assert.Equal(text.PreferredWidth * sharpness, right - left, 8 * sharpness);
    }

    [Fact]
    public void Pages_that_are_used_anew_show_no_wrong_letters()
    {
        var graphics = new SoftwareGraphics();
        using var stage = new TextStage(graphics);
        // Counted before there is a text, so that the difference below is what the letters need.
        int others = graphics.Textures.Count;
        var text = stage.Add("Level 13 reached!", size: 38);
        text.Style = "title";
        stage.Step();
        // A copy, because the same graphics draw many more frames before the comparison.
        byte[] first = graphics.Pixels.ToArray();
        text.Object.Active = false;
        var letters = stage.Add("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789");
        for (int size = 80; size < 110; size++)
        {
            // With both sizes equal the text cannot shrink, so each of the 30 passes needs 62
            // letters at a new size.
            letters.FontSize = letters.LeastSize = size;
            stage.Step();
        }
        // The upper bound shows that textures are used again and do not grow with each size.
        Assert.InRange(graphics.Textures.Count - others, 5, 8);
        letters.Object.Active = false;
        text.Object.Active = true;
        stage.Step();
        Assert.True(graphics.Pixels.SequenceEqual(first));
    }

    private static (int Left, int Top, int Right, int Bottom) Ink(SoftwareGraphics graphics)
    {
        // The start values are such that the first bright pixel replaces them all. Right and
        // bottom are exclusive. White text on black makes the red byte alone enough.
        var (left, top, right, bottom) = (int.MaxValue, int.MaxValue, 0, 0);
        for (int i = 0; i < graphics.Width * graphics.Height; i++)
            if (graphics.Pixels[i * 4] > 128)
            {
                int x = i % graphics.Width,
                    y = i / graphics.Width;
                (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
            }
        return (left, top, right, bottom);
    }
}
