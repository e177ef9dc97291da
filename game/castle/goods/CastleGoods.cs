namespace Hotfix.Game.Objects.Goods;

/// <summary>A castle. It produces nothing yet.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class CastleGoods : GoodsView;
