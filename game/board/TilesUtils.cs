using System.Numerics;

namespace Hotfix.Common.Utils;

/// <summary>Between the cells of the board and positions in its layer of goods.</summary>
public static class TilesUtils
{
    private const float TileWidth = 2.77f, TileHeight = 1.6f;
    private static Vector2 _origin;

    /// <summary>Where the left corner of the cell 0, 0 lies.</summary>
    public static void SetDefaultOrigin(Vector2 origin) => _origin = origin;

    /// <summary>The left corner of a tile.</summary>
    public static Vector2 GetTileOrigin(Cell cell) => new(
        _origin.X + (cell.X + cell.Y) * TileWidth * .5f,
        _origin.Y + (cell.X - cell.Y) * TileHeight * .5f);

    public static Vector2 GetTileCenter(Cell cell) => GetTileOrigin(cell) + new Vector2(TileWidth / 2, 0);
}
