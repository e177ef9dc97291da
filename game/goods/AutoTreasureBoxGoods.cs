namespace Hotfix.Game.Objects.Goods;

/// <summary>Something that opens itself, later.</summary>
public class AutoTreasureBoxGoods : GoodsView;
