namespace Hotfix.Game.Objects.Goods;

/// <summary>A treasure of the second island. It cannot be polished yet.</summary>
public sealed class ArtGoods : GoodsView;
