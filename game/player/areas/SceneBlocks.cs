using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>The cells of one island. Those of an area come from the table when they are first asked for, unless the server has them.</summary>
public sealed class SceneBlocks
{
    private readonly Dictionary<Cell, Block> _blocks = [];
    private readonly Dictionary<int, List<Block>> _areaBlocks = [];

    public SceneBlocks(IEnumerable<Clientproto.Block> saved)
    {
        foreach (var block in saved)
            if (block.Pos != null)
                Add(new(block));
            else
                Logger.Error(LogTagDef.Game, "A saved block of area {0} has no position and is left out", block.AreaId);
    }

    public IEnumerable<Block> GetBlocks() => _blocks.Values;

    public Block? GetBlock(Cell cell) => _blocks.GetValueOrDefault(cell);

    public bool CanPlace(Cell cell) => GetBlock(cell) is { State: BlockState.Open };

    public IEnumerable<Block> GetAreaBlocks(int areaId)
    {
        if (!_areaBlocks.ContainsKey(areaId))
            GameTables.Reader.TraverseRecords<FogConf_Tile_Record>("Area", areaId, row => Add(new(row)));
        return _areaBlocks.GetValueOrDefault(areaId, []);
    }

    /// <summary>No cell is found by its place any more; the areas keep their lists.</summary>
    public void RemoveAllBlocks() => _blocks.Clear();

    private void Add(Block block)
    {
        _blocks[block.Coords] = block;
        if (!_areaBlocks.TryGetValue(block.AreaId, out var area))
            _areaBlocks[block.AreaId] = area = [];
        area.Add(block);
    }
}
