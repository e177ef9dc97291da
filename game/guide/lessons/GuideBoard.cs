using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.Guide;

/// <summary>Board look-ups for lessons: the item on a cell, and the position of a board point on an overlay.</summary>
public static class GuideBoard
{
    public static GoodsEntity? ItemOn(Cell cell) =>
        HotfixApp
            .Instance()
            .GetEntityManager()
            .GetEntity<GoodsEntity>(EntityType.Goods, HotfixApp.GetModule<GoodsModule>().GetGoodsByLocation(cell));

    public static List<ulong> ItemIdsOn(IEnumerable<Cell> cells) =>
        [.. cells.Select(HotfixApp.GetModule<GoodsModule>().GetGoodsByLocation).Where(entityId => entityId != 0).Distinct()];

    /// <summary>
    /// Converts a board point to an overlay's local space. Board overlays share the board's world space, so this holds at any zoom.
    /// </summary>
    public static Vector3 ToOverlay(Vector2 boardPoint, Transform goodsLayer, Transform overlay) =>
        overlay.ToLocal(goodsLayer.ToWorld(new(boardPoint, 0))) with
        {
            Z = 0,
        };
}
