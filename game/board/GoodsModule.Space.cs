using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>Placement tests and searches for free cells on the current island.</summary>
public sealed partial class GoodsModule
{
    /// <summary>The rings, from the middle on, in which an item is still near enough to be found.</summary>
    private const int RingsInReach = 5;

    /// <summary>From a cell to the one that lies below it on the screen.</summary>
    private static readonly Cell _inFront = new(-1, 1);

    /// <summary>
    /// Whether the dragged item may be dropped on a cell. An occupant must either accept the item (foundation, castle, site) or be a
    /// movable one-cell item that can be pushed aside.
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
    /// Tests every cell of an item's square. Only the occupant of the drop cell itself may accept the item; a large occupant of another
    /// cell would be pushed into a single cell.
    /// </summary>
    public bool PlaceableCheck(Cell targetLocation, int size, ulong srcEntityId) =>
        SceneGoodsMap
            .Traverse(targetLocation, size)
            .All(cell =>
                GetGoodsByLocation(cell) is > 0 and var occupant && occupant == srcEntityId
                || PlaceableCheck(cell, cell == targetLocation ? srcEntityId : 0)
            );

    /// <summary>Whether the cell is free and items may be placed on it.</summary>
    public bool PlaceableSpaceCheck(Cell cell) => GetGoodsByLocation(cell) == 0 && IsPlaceable(cell);

    /// <summary>
    /// Searches ring by ring for the nearest free cells. Within each few rings, those behind something tall come last, even the target.
    /// False when there are too few; the list then holds those found.
    /// </summary>
    public bool FindSpaceNearBy(Cell target, int count, out List<Cell> cells, int maxRadius)
    {
        cells = [.. CellsAround(target, maxRadius, IsHidden).Where(PlaceableSpaceCheck).Take(count)];
        return cells.Count == count;
    }

    public bool FindSpaceNearBy(Cell target, out Cell cell, int maxRadius)
    {
        bool isFound = FindSpaceNearBy(target, 1, out var cells, maxRadius);
        cell = cells.FirstOrDefault();
        return isFound;
    }

    /// <summary>Picks the cells of <paramref name="scopes"/> that are nearest to the target, without looking at the board.</summary>
    public static bool FindSpaceNearBy(Cell target, int count, IReadOnlyCollection<Cell> scopes, out List<Cell> cells)
    {
        bool isEnough = scopes.Count >= count;
        cells = isEnough ? [.. scopes.OrderBy(cell => new Vector2(cell.X - target.X, cell.Y - target.Y).Length()).Take(count)] : [];
        return isEnough;
    }

    public bool SpacingIsEnough(Cell location, int itemCount, out List<Cell> spaceLocations) =>
        FindNearBySpace(location, itemCount, out spaceLocations);

    // The ring search with the standard radius, around a cell.
    public bool FindNearBySpace(Cell location, int count, out List<Cell> spaceList) =>
        FindSpaceNearBy(location, count, out spaceList, TileDef.SearchTileRadius);

    public bool FindNearBySpace(Cell location, out Cell space) => FindSpaceNearBy(location, out space, TileDef.SearchTileRadius);

    // The ring search with the standard radius, around a local position of the goods layer.
    public bool FindNearBySpace(Vector2 goodsLayerLocalPos, int count, out List<Cell> spaceList) =>
        FindNearBySpace(TilesUtils.PositionToTileLocation(goodsLayerLocalPos), count, out spaceList);

    public bool FindNearBySpace(Vector2 goodsLayerLocalPos, out Cell location) =>
        FindNearBySpace(TilesUtils.PositionToTileLocation(goodsLayerLocalPos), out location);

    /// <summary>
    /// Finds the first cells whose square is free and open; false when there are too few. The squares may overlap, so this is only a test
    /// for room.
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

    private static IEnumerable<Cell> CellsAround(Cell middle, int radius) => RingsAround(middle, radius).SelectMany(ring => ring);

    /// <summary>Ring by ring, but within each few rings those that are a poor place come last.</summary>
    private static IEnumerable<Cell> CellsAround(Cell middle, int radius, Func<Cell, bool> isPoor) =>
        RingsAround(middle, radius).Chunk(RingsInReach).SelectMany(rings => rings.SelectMany(ring => ring).OrderBy(isPoor));

    /// <summary>
    /// The middle cell, then the square rings below the radius, each from its lowest cell on, anticlockwise on the screen.
    /// </summary>
    private static IEnumerable<IEnumerable<Cell>> RingsAround(Cell middle, int radius)
    {
        yield return [middle];
        for (int ring = 1; ring < Math.Max(radius, 2); ring++)
            yield return Ring(middle, ring);
    }

    private static IEnumerable<Cell> Ring(Cell middle, int ring)
    {
        var cell = middle + new Cell(-ring, ring);
        foreach (var step in (Cell[])[new(1, 0), new(0, -1), new(-1, 0), new(0, 1)])
            for (int i = 0; i < 2 * ring; i++, cell += step)
                yield return cell;
    }

    /// <summary>Whether something tall stands on the cell in front.</summary>
    private bool IsHidden(Cell cell) => GetGoodsOn(cell + _inFront) is { } front && GoodsUtils.HidesWhatIsBehind(front.GoodsId);

    /// <summary>A cell must be open and not banned by a lesson.</summary>
    private bool IsPlaceable(Cell cell) => _blockModule.CanPlace(cell) && IsOpen(_sceneModule.CurrentSceneId, cell);

    private bool HasRoom(int sceneId, Cell location, int size) =>
        !_goodsMap.Contains(sceneId, location, size) && SceneGoodsMap.Traverse(location, size).All(cell => IsOpen(sceneId, cell));

    private bool IsUnderFog(Cell cell) =>
        _blockModule.GetBlock(_sceneModule.CurrentSceneId, cell) is { } block
        && _areaModule.GetArea(block.AreaId) is { State: not AreaState.Activated };

    private bool IsOpen(int sceneId, Cell cell) =>
        _blockModule.GetBlock(sceneId, cell) is { State: BlockState.Open } block
        && _areaModule.GetArea(sceneId, block.AreaId) is { State: AreaState.Activated };
}
