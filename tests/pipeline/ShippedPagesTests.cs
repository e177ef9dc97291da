using GameEngine;

namespace Tests.Pipeline;

public class ShippedPagesTests
{
    [Theory]
    [InlineData("Home")]
    [InlineData("Island1")]
    [InlineData("Island4")]
    public void The_textures_of_a_running_island_stay_small(string island)
    {
        var pages = ContentPack.Open(BuiltContent.Folder).Pages;
        Assert.Contains(pages, page => page.Group == island);
        string[] loaded = ["Start", "Interface", "Things", island];
        Assert.InRange(pages.Where(page => loaded.Contains(page.Group)).Sum(page => 4L * page.Width * page.Height), 0, 300_000_000);
    }
}
