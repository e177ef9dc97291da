namespace Hotfix.Game.Entities;

/// <summary>One pending drop of one unit of goods.</summary>
public sealed class GoodsDropItem(int goodsId)
{
    public int GoodsId { get; } = goodsId;
}
