namespace Hotfix.Game.Objects.Goods;

/// <summary>A building site on a festival island. Nobody builds there yet.</summary>
public sealed class ActivityBuildableGoods : GoodsView;
