namespace Hotfix.Game.Objects.Goods;

/// <summary>The violet cloud over an item that waits for a merge beside it.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EFF_YunWuSuoDingZi.prefab")]
public sealed class GoodsUnactivatedEffect : GameObjectView;
