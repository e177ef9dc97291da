namespace Hotfix.Game.Objects.Goods;

/// <summary>The view for goods that cover two by two cells and only stand there.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class CastleBase : GoodsView;
