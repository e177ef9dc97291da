namespace Hotfix.Game.Entities;

/// <summary>One piece of goods that an item still has to give.</summary>
public sealed class GoodsDropItem(int goodsId)
{
    public int GoodsId { get; } = goodsId;
}
