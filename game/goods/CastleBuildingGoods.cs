namespace Hotfix.Game.Objects.Goods;

/// <summary>A castle under construction. Nobody builds there yet.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class CastleBuildingGoods : GoodsView;
