namespace Hotfix.Game.Objects.Goods;

/// <summary>A castle under construction. Nobody builds there yet.</summary>
public sealed class CastleBuildingGoods : GoodsView;
