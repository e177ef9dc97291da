namespace Hotfix.Game.Objects.Goods;

/// <summary>Where a castle will stand. Its places are not shown yet.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsCastleFoundation.prefab")]
public sealed class CastleFoundationGoods : GoodsView;
