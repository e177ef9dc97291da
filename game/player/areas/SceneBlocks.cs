using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>The cells of one island. An area's cells are read from the table on first use, unless the server sent them.</summary>
public sealed class SceneBlocks
{
    private readonly Dictionary<Cell, Block> _blocks = [];
    private readonly Dictionary<int, List<Block>> _areaBlocks = [];

    public void LoadBlocks(IEnumerable<Clientproto.Block> saved)
    {
        foreach (var block in saved)
            if (block.Pos != null)
                AddToAreaBlocks(new(block));
            else
                Logger.Error(LogTagDef.Game, "A saved block of area {0} has no position and is left out", block.AreaId);
    }

    public IEnumerable<Block> GetBlocks() => _blocks.Values;

    public Block? GetBlock(Cell cell) => _blocks.GetValueOrDefault(cell);

    public bool CanPlace(Cell cell) => GetBlock(cell) is { State: BlockState.Open };

    public IEnumerable<Block> GetAreaBlocks(int areaId)
    {
        if (!_areaBlocks.ContainsKey(areaId))
            LazyLoadBlocks(areaId);
        return _areaBlocks.GetValueOrDefault(areaId, []);
    }

    /// <summary>Empties the map by position; the lists by area are kept.</summary>
    public void RemoveAllBlocks() => _blocks.Clear();

    private void AddToAreaBlocks(Block block)
    {
        _blocks[block.Coords] = block;
        if (!_areaBlocks.TryGetValue(block.AreaId, out var area))
            _areaBlocks[block.AreaId] = area = [];
        area.Add(block);
    }

    /// <summary>An area that brought no saved cells gets them from the table when they are first needed.</summary>
    private void LazyLoadBlocks(int areaId) =>
        GameTables.Reader.TraverseRecords<FogConf_Tile_Record>("Area", areaId, row => AddToAreaBlocks(new(row)));
}
