namespace Hotfix.Game.Objects.Goods;

/// <summary>An islander. Takes no orders yet.</summary>
public sealed class HeroGoods : GoodsView;
