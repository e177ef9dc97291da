namespace Hotfix.Game.Objects.Goods;

/// <summary>A mine. Nobody digs there yet.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class MineralResourcesGoods : GoodsView;
