namespace Hotfix.Game.Objects.Goods;

/// <summary>Tea without end. It cannot be drunk yet.</summary>
public sealed class UnlimitedEnergyGoods : GoodsView;
