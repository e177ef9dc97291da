namespace Hotfix.Game.Objects.Goods;

/// <summary>The white cloud over an item that the fog holds.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EFF_YunWuJSuoDingBai.prefab")]
public sealed class GoodsLockedEffect : GameObjectView;
