namespace Hotfix.Game.Objects.Goods;

/// <summary>A dish. It cannot be opened yet.</summary>
public sealed class FoodGoods : GoodsView;
