namespace Hotfix.Game.Objects.Goods;

/// <summary>A mine. Nobody digs there yet.</summary>
public sealed class MineralResourcesGoods : GoodsView;
