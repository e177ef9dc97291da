namespace Hotfix.Game.Objects.Goods;

/// <summary>A mine that rests. It cannot be opened again yet.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class MineralResourcesBuildableGoods : GoodsView;
