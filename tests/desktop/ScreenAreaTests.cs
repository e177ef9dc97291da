/*
 * Checks how a window of any size is divided into the game's screen and black bars, and how pixels
 * become units.
 */
using System.Numerics;
using Desktop;

namespace Tests.Desktop;

public class ScreenAreaTests
{
    [Theory]
    [InlineData(1334, 750, 0, 0, 1334, 750)]
    [InlineData(2668, 1500, 0, 0, 2668, 1500)]
    [InlineData(1334, 1000, 0, 125, 1334, 750)] // black above and below
    [InlineData(2000, 750, 333, 0, 1334, 750)] // black at the sides
    public void The_screen_keeps_its_proportions(int width, int height, int x, int y, int areaWidth, int areaHeight) =>
        Assert.Equal(new ScreenArea(x, y, areaWidth, areaHeight), ScreenArea.In(width, height));

    [Fact]
    public void Pixels_become_units_also_beside_the_screen()
    {
        // The scale is 2 and the bars are 250 pixels high. Units count upwards, so pixel (-10, 0)
        // becomes (-5, 750 + 125).
        var area = ScreenArea.In(2668, 2000);
        Assert.Equal(new(0, 750), area.ToUnits(new(0, 250)));
        Assert.Equal(new(1334, 0), area.ToUnits(new(2668, 1750)));
        Assert.Equal(new Vector2(-5, 875), area.ToUnits(new(-10, 0)));
    }

    /// <summary>
    /// A scale of zero must not lead to a division that yields infinity or NaN.
    /// </summary>
    [Fact]
    public void A_window_without_size_is_no_fault() => Assert.True(float.IsFinite(ScreenArea.In(0, 0).ToUnits(new(5, 5)).X));
}
