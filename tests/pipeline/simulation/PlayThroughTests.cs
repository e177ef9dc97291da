using ContentBuild;
using ContentBuild.Simulation;
using ContentBuild.Tables;
using XlsxConvert.Auto.FogConf;

namespace Tests.Pipeline.Simulation;

public sealed class PlayThroughTests
{
    [Fact]
    public void Everybody_gets_through_the_main_island()
    {
        var output = new StringWriter();
        var tables = new ContentTables(ShippedContent.Folder, new Diagnostics());
        Assert.True(PlayThrough.Run(tables, ShippedContent.Folder, 30, output), output.ToString());

        tables.Rows<FogConf_Fog_Record>().First(area => area.Area == 109).Stars = 1_000_000;
        Assert.False(PlayThrough.Run(tables, ShippedContent.Folder, 5, output));
        Assert.Contains("Some player never got to area 109.", output.ToString());
    }
}
