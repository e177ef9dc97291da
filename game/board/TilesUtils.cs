using System.Numerics;

namespace Hotfix.Common.Utils;

/// <summary>Converts between cells and local positions in the goods layer.</summary>
public static class TilesUtils
{
    private static Vector2 _origin;

    /// <summary>Sets the position of the left corner of cell (0, 0) for calls that pass no origin.</summary>
    public static void SetDefaultOrigin(Vector2 origin) => _origin = origin;

    /// <summary>The cell under a position. A corner belongs to four tiles, so pass a point inside the tile.</summary>
    public static Cell PositionToTileLocation(Vector2 position, Vector2? origin = null)
    {
        var tiles = (position - (origin ?? _origin)) / TileDef.Tile;
        return new((int)MathF.Floor(tiles.X + tiles.Y), (int)MathF.Floor(tiles.X - tiles.Y));
    }

    /// <summary>The left corner of a tile, which is where an item's view is placed.</summary>
    public static Vector2 GetTileOrigin(Cell cell, Vector2? origin = null) =>
        (origin ?? _origin) + new Vector2(cell.X + cell.Y, cell.X - cell.Y) * TileDef.HalfTile;

    public static Vector2 GetTileCenter(Cell cell, Vector2? origin = null) =>
        GetTileOrigin(cell, origin) + new Vector2(TileDef.HalfTile.X, 0);

    public static Vector2 PositionToTileOrigin(Vector2 position, Vector2? origin = null) =>
        GetTileOrigin(PositionToTileLocation(position, origin), origin);
}
