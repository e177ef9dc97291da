namespace Hotfix.Game.Objects.Goods;

/// <summary>A crop. It cannot be picked yet.</summary>
public class CropsGoods : GoodsView;
