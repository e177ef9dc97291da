using Hotfix.Common;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Tests.Game.Core;
using XlsxConvert.Auto.FogConf;

namespace Tests.Game.Player;

public sealed class BlockTests : IDisposable
{
    private const int Open = 101,
        Closed = 102;

    private readonly TestGame _game = new(
        new TestContent()
            .Table(new FogConf_Fog_Record { Scene = 1, Area = Open }, new FogConf_Fog_Record { Scene = 1, Area = Closed })
            .Table(Tile(Open, 1), Tile(Open, 2), Tile(Closed, 3))
    );

    public BlockTests()
    {
        HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(0, new() { SceneId = 1, Level = 1 }));
        HotfixApp.GetModule<SceneModule>().SetCurrentScene(1);
        HotfixApp.GetModule<AreaModule>().LoadAreas(1, [new() { Id = Open }]);
        Blocks.LoadBlocks(1, [Saved(Open, 1), Saved(Closed, 3)]);
    }

    private static BlockModule Blocks => HotfixApp.GetModule<BlockModule>();

    public void Dispose() => _game.Dispose();

    private static FogConf_Tile_Record Tile(int area, int x) =>
        new()
        {
            Area = area,
            PosX = x,
            InitialItem = 7,
            State = 1,
        };

    private static Clientproto.Block Saved(int area, int x) =>
        new()
        {
            AreaId = area,
            Pos = new() { PosX = x },
        };

    /// <summary>Saved cells of open areas are used. Cells of locked areas come from the table, even if the server sent them.</summary>
    [Fact]
    public void Cells_come_from_the_server_or_from_the_table()
    {
        Assert.Equal(
            [(1, 0, BlockState.Open)],
            Blocks.GetAreaBlocks(Open).Select(block => (block.Coords.X, block.InitialGoodsId, block.State))
        );
        Assert.Single(Blocks.GetBlocks());
        Assert.Equal(
            [(3, 7, BlockState.Lock)],
            Blocks.GetAreaBlocks(Closed).Select(block => (block.Coords.X, block.InitialGoodsId, block.State))
        );
        Assert.Equal(2, Blocks.GetBlocks().Count());
        Assert.Empty(Blocks.GetAreaBlocks(103));
        Assert.Empty(Blocks.GetAreaBlocks(2, Open));
    }

    [Fact]
    public void Lessons_point_out_cells()
    {
        Cell cell = new(1, 0);
        Assert.True(Blocks.CanPlace(cell));
        Blocks.AddBanPlaceBlock(cell);
        Assert.False(Blocks.CanPlace(cell));
        Blocks.ClearBanPlaceBlock();
        Assert.True(Blocks.CanPlace(cell));
        Assert.False(Blocks.CanPlace(new(9, 9)));

        Blocks.AddHideGoodsViewGrids([cell, cell]);
        Blocks.ClearHideGoodsViewGrids([cell]);
        Assert.True(Blocks.IsHideGoodsView(cell));
        Blocks.ClearHideGoodsViewGrids([cell]);
        Assert.False(Blocks.IsHideGoodsView(cell));

        Blocks.ClearLayerChangedGrid();
        Blocks.AddLayerChangedGrids([cell]);
        Assert.True(Blocks.IsContainerLayerChangeGrid(cell));
        Blocks.ClearLayerChangedGrid();
        Assert.False(Blocks.IsContainerLayerChangeGrid(cell));
    }
}
