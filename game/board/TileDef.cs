using System.Numerics;

namespace Hotfix.Common.Constant;

/// <summary>The board's tiles are diamonds; lengths are in world units.</summary>
public static class TileDef
{
    /// <summary>A search for free cells looks at the rings below this one.</summary>
    public const int SearchTileRadius = 50;

    public const float TileWidth = 2.77f,
        TileHeight = 1.6f;
    public static readonly Vector2 Tile = new(TileWidth, TileHeight);
    public static readonly Vector2 HalfTile = Tile / 2;

    /// <summary>From a cell to its neighbours. All that spreads over the board does so in this order.</summary>
    public static readonly IReadOnlyList<Cell> AroundTiles = [new(0, 1), new(1, 0), new(-1, 0), new(0, -1)];
}
