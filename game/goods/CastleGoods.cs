namespace Hotfix.Game.Objects.Goods;

/// <summary>A castle. It produces nothing yet.</summary>
public sealed class CastleGoods : GoodsView;
