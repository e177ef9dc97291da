namespace Hotfix.Game.Objects.Goods;

/// <summary>Is paid for with a video. That cannot be watched from here yet.</summary>
public sealed class AdGoods : GoodsView;
