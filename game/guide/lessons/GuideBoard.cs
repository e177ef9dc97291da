using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.Guide;

/// <summary>What lessons need to know of the board: what lies on a cell, and where a place of the board is on an overlay.</summary>
public static class GuideBoard
{
    public static GoodsEntity? ItemOn(Cell cell) =>
        HotfixApp
            .Instance()
            .GetEntityManager()
            .GetEntity<GoodsEntity>(EntityType.Goods, HotfixApp.GetModule<GoodsModule>().GetGoodsByLocation(cell));

    public static List<ulong> ItemIdsOn(IEnumerable<Cell> cells) =>
        [.. cells.Select(HotfixApp.GetModule<GoodsModule>().GetGoodsByLocation).Where(entityId => entityId != 0).Distinct()];

    /// <summary>Board overlays stand in the world of the board, so the result holds at any zoom.</summary>
    public static Vector3 ToOverlay(Vector2 boardPoint, Transform goodsLayer, Transform overlay) =>
        overlay.ToLocal(goodsLayer.ToWorld(new(boardPoint, 0))) with
        {
            Z = 0,
        };
}
