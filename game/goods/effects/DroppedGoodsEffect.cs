namespace Hotfix.Game.Objects.Goods;

/// <summary>The sparkle below an item that has just been dropped onto the board.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffDroppedGoods.prefab")]
public sealed class DroppedGoodsEffect : GameObjectView;
