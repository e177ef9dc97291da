using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>Creates and activates the items of an area, and opens locked cells around a felled tree.</summary>
public sealed partial class GoodsModule
{
    /// <summary>By area, the items whose cloud is still lifting. A drop can push one of them out of its area meanwhile.</summary>
    private readonly Dictionary<int, List<ulong>> _awaitingRefresh = [];

    /// <summary>
    /// Whether an area that is still closed will bring such an item. Asks the table, because the cells of an area are open for drops as soon
    /// as the board has them.
    /// </summary>
    public bool IsUnderFog(int goodsId) =>
        goodsId > 0
        && GameTables
            .All<FogConf_Tile_Record>()
            .Exists(cell => cell.InitialItem == goodsId && _areaModule.GetArea(cell.Area) is { State: not AreaState.Activated });

    /// <summary>Creates the initial items of a start area on the first visit. They are locked if the area still costs keys.</summary>
    public void CreateGoodsByArea(int sceneId, Area area)
    {
        foreach (var block in GetEmptyBlocks(sceneId, area))
        {
            if (CreateGoodsEntity(sceneId, new GoodsEntityContext(block.InitialGoodsId, block.Coords)) is not { } entity)
                continue;
            entity.State = area.Keys != 0 ? GoodsState.Locked : StateOn(block);
            if (area.Keys == 0)
                GameEvents.Dispatch(EventIdDef.GoodsAdd, entity.EntityId);
        }
    }

    /// <summary>Creates the initial items of an area that has just been unlocked, in the state Locked. Returns their entity ids.</summary>
    public List<ulong> CreateGoodsByArea(Area area, bool createGoodsView)
    {
        var entityIds = new List<ulong>();
        foreach (var block in GetEmptyBlocks(_sceneModule.CurrentSceneId, area))
            if (CreateGoodsEntity(WithoutKeepsake(block.InitialGoodsId), block.Coords, GoodsState.Locked) is { } entity)
                entityIds.Add(entity.EntityId);
        if (entityIds.Count > 0 && createGoodsView)
            ShowGoods(entityIds, playAppearAnim: false);
        return entityIds;
    }

    /// <summary>Makes the items of an activated area usable, except those on locked cells.</summary>
    public void ActivateGoodsByArea(Area area, bool sendRefreshEvent)
    {
        var entityIds = new List<ulong>();
        foreach (var block in _blockModule.GetAreaBlocks(area.Id))
        {
            if (GetGoodsOn(block.Coords) is not { } entity)
                continue;
            entity.State = StateOn(block);
            entityIds.Add(entity.EntityId);
            if (entity.GoodsType == GoodsTypeDef.Advertise)
                entity.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now); // its timer starts when the area opens
            if (entity.GoodsType == GoodsTypeDef.Exhibition)
                ActiveOrLevelUp(entity); // called once for each cell, so a large hall starts at a higher level
        }
        entityIds = [.. entityIds.Distinct()];
        GameEvents.Dispatch(EventIdDef.HandBookUnLockNewViewAnimation, entityIds);
        if (sendRefreshEvent)
            GameEvents.Dispatch(EventIdDef.GoodsViewUpdate, entityIds);
        else
            _awaitingRefresh[area.Id] = entityIds;
    }

    /// <summary>Asks the board scene to create the views of an area's items.</summary>
    public void ShowGoodsByArea(Area area)
    {
        if (GetGoodsOf(area) is { Count: > 0 } entityIds)
            ShowGoods(entityIds, playAppearAnim: false);
    }

    /// <summary>Asks the board scene to refresh the views of an area's items.</summary>
    public void RefreshGoodsByArea(Area area)
    {
        _awaitingRefresh.Remove(area.Id, out var activated);
        if (GetGoodsOf(area).Union(activated ?? []).Where(id => GetGoods(id) != null).ToList() is { Count: > 0 } entityIds)
            GameEvents.Dispatch(EventIdDef.GoodsViewUpdate, entityIds);
    }

    /// <summary>
    /// Opens the locked cells around a felled tree by a flood fill, which spreads only through cells that hold movable items.
    /// </summary>
    private void ActivateGoodsByFelling(Cell startLocation)
    {
        var freed = new List<ulong>();
        OpenNeighbours(startLocation, freed);
        GameEvents.Dispatch(EventIdDef.GoodsViewUpdate, freed.Distinct().ToList());
    }

    private void OpenNeighbours(Cell location, List<ulong> freed)
    {
        foreach (var step in TileDef.AroundTiles)
            OpenBlock(location + step, freed);
    }

    private void OpenBlock(Cell cell, List<ulong> freed)
    {
        if (
            _blockModule.GetBlock(cell) is not { State: BlockState.Lock } block
            || _areaModule.GetArea(block.AreaId) is { State: not AreaState.Activated }
        )
            return;
        block.State = BlockState.Open;
        if (GetGoodsOn(cell) is not { } entity)
            return;
        if (entity.GoodsType == GoodsTypeDef.Empty)
            RemoveSingleGoods(entity, isDirect: true);
        else
        {
            entity.State = GoodsState.Normal;
            freed.Add(entity.EntityId);
            if (!entity.GetBooleanProperty(GoodsPropertyType.CanMove))
                return;
        }
        OpenNeighbours(cell, freed);
    }

    /// <summary>The area's blocks that have initial goods and are not occupied.</summary>
    private IEnumerable<Block> GetEmptyBlocks(int sceneId, Area area) =>
        _blockModule
            .GetAreaBlocks(sceneId, area.Id)
            .Where(block => block.InitialGoodsId != 0 && !_goodsMap.Contains(sceneId, block.Coords, 1));

    private List<ulong> GetGoodsOf(Area area) =>
        [
            .. _blockModule
                .GetAreaBlocks(area.Id)
                .Select(block => GetGoodsByLocation(block.Coords))
                .Where(entityId => entityId != 0)
                .Distinct(),
        ];
}
