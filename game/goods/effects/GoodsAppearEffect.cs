namespace Hotfix.Game.Objects.Goods;

/// <summary>The burst around a new item.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffGoodsAppear.prefab")]
public sealed class GoodsAppearEffect : EffectView
{
    private const float EffectDuration = 1.5f;

    protected override float GetEffectDuration() => EffectDuration;
}
