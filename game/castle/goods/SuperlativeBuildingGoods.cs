namespace Hotfix.Game.Objects.Goods;

/// <summary>The last building of its chain. It does not offer itself to its castle yet.</summary>
public sealed class SuperlativeBuildingGoods : GoodsView;
