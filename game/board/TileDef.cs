using System.Numerics;

namespace Hotfix.Common.Constant;

/// <summary>The board's tiles are diamonds; lengths are in world units.</summary>
public static class TileDef
{
    /// <summary>The search for free cells covers the rings below this radius.</summary>
    public const int SearchTileRadius = 50;

    public const float TileWidth = 2.77f,
        TileHeight = 1.6f;
    public static readonly Vector2 Tile = new(TileWidth, TileHeight);
    public static readonly Vector2 HalfTile = Tile / 2;

    /// <summary>The offsets of a cell's four neighbours, in the order in which every flood fill visits them.</summary>
    public static readonly IReadOnlyList<Cell> AroundTiles = [new(0, 1), new(1, 0), new(-1, 0), new(0, -1)];
}
