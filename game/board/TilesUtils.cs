using System.Numerics;

namespace Hotfix.Common.Utils;

/// <summary>Between the cells of the board and positions in its layer of goods.</summary>
public static class TilesUtils
{
    private static Vector2 _origin;

    /// <summary>Where the left corner of the cell 0, 0 lies, unless a call names another place.</summary>
    public static void SetDefaultOrigin(Vector2 origin) => _origin = origin;

    /// <summary>The cell under a position. Corners belong to four tiles, so ask with a point inside.</summary>
    public static Cell PositionToTileLocation(Vector2 position, Vector2? origin = null)
    {
        var tiles = (position - (origin ?? _origin)) / TileDef.Tile;
        return new((int)MathF.Floor(tiles.X + tiles.Y), (int)MathF.Floor(tiles.X - tiles.Y));
    }

    /// <summary>The left corner of a tile. Items stand there.</summary>
    public static Vector2 GetTileOrigin(Cell cell, Vector2? origin = null) =>
        (origin ?? _origin) + new Vector2(cell.X + cell.Y, cell.X - cell.Y) * TileDef.HalfTile;

    public static Vector2 GetTileCenter(Cell cell, Vector2? origin = null) =>
        GetTileOrigin(cell, origin) + new Vector2(TileDef.HalfTile.X, 0);

    public static Vector2 PositionToTileOrigin(Vector2 position, Vector2? origin = null) =>
        GetTileOrigin(PositionToTileLocation(position, origin), origin);
}
