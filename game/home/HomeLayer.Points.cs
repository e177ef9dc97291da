using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Home;

// Converts positions on the board (scene camera) and in the interface (UI camera) to local positions in the safe area, where flights run.
public sealed partial class HomeLayer
{
    /// <summary>The middle of an item, however many cells it covers.</summary>
    private Vector3 FromBoard(GoodsEntity item)
    {
        int more = item.GetIntProperty(GoodsPropertyType.Size, 1) - 1;
        return FromBoard((item.TileCenter + TilesUtils.GetTileCenter(new(item.Location.X + more, item.Location.Y + more))) / 2) ?? default;
    }

    /// <summary>Converts a local position in the board's goods layer.</summary>
    private Vector3? FromBoard(Vector2 boardPoint) => FromScreen(GameApp.Instance().SceneCamera!, GoodsLayer.ToWorld(new(boardPoint, 0)));

    /// <summary>Converts a world position of the interface.</summary>
    private Vector3 FromUI(Vector3 worldPoint) => FromScreen(GameApp.Instance().UICamera!, worldPoint) ?? default;

    /// <summary>Null when the point cannot be projected onto the safe area.</summary>
    private Vector3? FromScreen(Camera camera, Vector3 worldPoint) =>
        GameApp.Instance().UICamera!.ScreenToLocal(camera.WorldToScreen(worldPoint), SafeArea, out var local)
            ? new Vector3(local, 0)
            : null;

    private static GoodsEntity? GetGoods(ulong entityId) =>
        HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId);
}
