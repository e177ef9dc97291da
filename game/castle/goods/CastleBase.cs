namespace Hotfix.Game.Objects.Goods;

/// <summary>The view of goods that cover two by two cells and have no behaviour of their own.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class CastleBase : GoodsView;
