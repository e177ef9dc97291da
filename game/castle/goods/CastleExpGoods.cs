namespace Hotfix.Game.Objects.Goods;

/// <summary>Food for a castle. It does not say so yet.</summary>
public sealed class CastleExpGoods : GoodsView;
