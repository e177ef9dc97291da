/*
 * Takes each goods row of the built tables through export and load and compares the properties,
 * using the helpers of GoodsEntityTests.
 */
using Game;
using Hotfix.Common.Utils;
using XlsxConvert.Auto.GoodsConf;

namespace Tests.Game.Core;

public class GameTablesTests
{
    [Fact]
    public void Everything_on_the_boards_comes_back_the_same()
    {
        using var game = new TestGame(built: true);
        var tables = GameApp.Instance().GetConfigReader();
        int count = tables.Length<GoodsConf_Goods_Record>();
        // With an empty table the loop would check nothing and the test would still pass.
        Assert.NotEqual(0, count);
        for (int i = 0; i < count; i++)
        {
            var entity = GoodsEntityTests.New(tables.GetAt<GoodsConf_Goods_Record>(i).Id, new(3, -1));
            var again = GoodsEntityTests.Load(GoodsUtils.ExportServerDataFromGoodsEntity(entity))!;
            Assert.Equal(GoodsEntityTests.Properties(entity), GoodsEntityTests.Properties(again));
        }
    }
}
