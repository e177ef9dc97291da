namespace Hotfix.Game.Objects.Goods;

/// <summary>The puff of smoke that an item leaves behind.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffGoodsDisappear.prefab")]
public sealed class GoodsDisappearEffect : EffectView
{
    private const float EffectDuration = 1.5f;

    protected override float GetEffectDuration() => EffectDuration;
}
