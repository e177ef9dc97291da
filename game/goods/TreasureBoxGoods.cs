namespace Hotfix.Game.Objects.Goods;

/// <summary>A box or a bag. It cannot be opened yet.</summary>
public class TreasureBoxGoods : GoodsView;
