namespace Hotfix.Game.Objects.Goods;

/// <summary>The violet cloud over an item on a locked cell, which opens when a tree beside it is felled.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EFF_YunWuSuoDingZi.prefab")]
public sealed class GoodsUnactivatedEffect : GameObjectView;
