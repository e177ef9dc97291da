using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>A material's icon that flies between two world positions.</summary>
public sealed record UIMaterialAddEventContext(Vector3 StartPosition, Vector3 EndPosition, string IconPath, BubbleFromPart From)
{
    public UIMaterialAddEventContext(Vector3 startPosition, Vector3 endPosition, int goodsId, BubbleFromPart from)
        : this(startPosition, endPosition, GoodsUtils.GetGoodsResourcesPath(goodsId), from) { }
}
