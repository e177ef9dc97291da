using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>A cell of the board. The board rules open it in place.</summary>
public sealed class Block
{
    public Block(FogConf_Tile_Record row)
    {
        AreaId = row.Area;
        Coords = new(row.PosX, row.PosY);
        InitialGoodsId = row.InitialItem;
        State = (BlockState)row.State;
    }

    public Block(Clientproto.Block saved)
    {
        AreaId = saved.AreaId;
        Coords = new(saved.Pos.PosX, saved.Pos.PosY);
        State = (BlockState)saved.State;
    }

    public int AreaId { get; }
    public Cell Coords { get; }

    /// <summary>What lies there when the fog thins; 0 for nothing, and for a cell where that has happened.</summary>
    public int InitialGoodsId { get; }
    public BlockState State { get; set; }
}
