using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>Where an item may lie, and where there is room. All searches look at the present island.</summary>
public sealed partial class GoodsModule
{
    /// <summary>
    /// Whether an item may be dropped on a cell. One that takes it in does not mind; any other one must be small and free to step aside.
    /// </summary>
    public bool PlaceableCheck(Cell cell, ulong dragEntityId)
    {
        if (!_goodsMap.TryGetValue(cell, out ulong occupantId))
            return IsPlaceable(cell);
        if (
            CheckOnDragEntityCanBuildFoundation(dragEntityId, cell)
            || CheckCastleCanDevourEntity(dragEntityId, cell)
            || CraftsmenWorkingCheck(dragEntityId, cell)
        )
            return true;
        return GetGoods(occupantId) is { } occupant && occupant.Movable() && SizeOf(occupant) == 1 && IsPlaceable(cell);
    }

    /// <summary>
    /// The same for all cells of an item. Only what lies on the cell of the drop itself can take the item in: elsewhere something large would
    /// be squeezed into one cell.
    /// </summary>
    public bool PlaceableCheck(Cell targetLocation, int size, ulong srcEntityId) =>
        SceneGoodsMap
            .Traverse(targetLocation, size)
            .All(cell =>
                GetGoodsByLocation(cell) is > 0 and var occupant && occupant == srcEntityId
                || PlaceableCheck(cell, cell == targetLocation ? srcEntityId : 0)
            );

    /// <summary>Free, and open for everything.</summary>
    public bool PlaceableSpaceCheck(Cell cell) => GetGoodsByLocation(cell) == 0 && IsPlaceable(cell);

    /// <summary>The nearest free cells; false when there are fewer than asked for, and the list has those.</summary>
    public bool FindNearBySpace(Cell location, int count, out List<Cell> spaceList)
    {
        spaceList = [.. CellsAround(location, TileDef.SearchTileRadius).Where(PlaceableSpaceCheck).Take(count)];
        return spaceList.Count == count;
    }

    public bool FindNearBySpace(Cell location, out Cell space)
    {
        bool isFound = FindNearBySpace(location, 1, out var spaces);
        space = spaces.FirstOrDefault();
        return isFound;
    }

    // The same around a point of the layer of goods.
    public bool FindNearBySpace(Vector2 goodsLayerLocalPos, int count, out List<Cell> spaceList) =>
        FindNearBySpace(TilesUtils.PositionToTileLocation(goodsLayerLocalPos), count, out spaceList);

    public bool FindNearBySpace(Vector2 goodsLayerLocalPos, out Cell location) =>
        FindNearBySpace(TilesUtils.PositionToTileLocation(goodsLayerLocalPos), out location);

    /// <summary>
    /// The first cells with a free and open square; false when there are fewer than asked for. The squares may overlap: it only asks whether
    /// there is room.
    /// </summary>
    public bool FindEmptySpace(int size, int count, out List<Cell> locationList)
    {
        int sceneId = _sceneModule.CurrentSceneId;
        locationList = [.. _blockModule.GetBlocks().Select(block => block.Coords).Where(cell => HasRoom(sceneId, cell, size)).Take(count)];
        return locationList.Count == count;
    }

    public bool FindEmptySpace(int size, out Cell location)
    {
        bool isFound = FindEmptySpace(size, 1, out var locations);
        location = locations.FirstOrDefault();
        return isFound;
    }

    public bool IsSpaceEmptyOfSize(Cell location, int size) => !_goodsMap.Contains(location, size);

    /// <summary>The cell itself, then ring after ring below the radius, each from its lowest cell on to the right.</summary>
    private static IEnumerable<Cell> CellsAround(Cell middle, int radius)
    {
        yield return middle;
        for (int ring = 1; ring < radius; ring++)
        {
            var cell = middle + new Cell(-ring, ring);
            foreach (var step in (Cell[])[new(1, 0), new(0, -1), new(-1, 0), new(0, 1)])
                for (int i = 0; i < 2 * ring; i++, cell += step)
                    yield return cell;
        }
    }

    /// <summary>Lessons may keep open cells free for a while.</summary>
    private bool IsPlaceable(Cell cell) => _blockModule.CanPlace(cell) && IsOpen(_sceneModule.CurrentSceneId, cell);

    private bool HasRoom(int sceneId, Cell location, int size) =>
        !_goodsMap.Contains(sceneId, location, size) && SceneGoodsMap.Traverse(location, size).All(cell => IsOpen(sceneId, cell));

    private bool IsOpen(int sceneId, Cell cell) =>
        _blockModule.GetBlock(sceneId, cell) is { State: BlockState.Open } block
        && _areaModule.GetArea(sceneId, block.AreaId) is { State: AreaState.Activated };
}
