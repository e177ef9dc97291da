namespace Hotfix.Game.Objects.Goods;

/// <summary>The white cloud over a locked item.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EFF_YunWuJSuoDingBai.prefab")]
public sealed class GoodsLockedEffect : GameObjectView;
