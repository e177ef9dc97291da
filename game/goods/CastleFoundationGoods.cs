namespace Hotfix.Game.Objects.Goods;

/// <summary>Where a castle will stand. Its places are not shown yet.</summary>
public sealed class CastleFoundationGoods : GoodsView;
