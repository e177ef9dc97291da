namespace Hotfix.Game.Objects.Goods;

/// <summary>A mine that rests. It cannot be opened again yet.</summary>
public sealed class MineralResourcesBuildableGoods : GoodsView;
