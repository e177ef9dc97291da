using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>A cell of the board. The board rules change its state directly.</summary>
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

    /// <summary>The goods created here when the area unlocks; 0 for none, and for a cell loaded from the server.</summary>
    public int InitialGoodsId { get; }
    public BlockState State { get; set; }
}
