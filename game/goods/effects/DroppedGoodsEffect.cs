namespace Hotfix.Game.Objects.Goods;

/// <summary>Sparkles below an item that has just fallen there.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffDroppedGoods.prefab")]
public sealed class DroppedGoodsEffect : GameObjectView;
