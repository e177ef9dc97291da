namespace Hotfix.Game.Objects.Goods;

/// <summary>The effect that plays where fog lifts.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffFogDisappear.prefab")]
public sealed class FogDisappearEffect : EffectView
{
    private const float EffectDuration = 5;

    protected override float GetEffectDuration() => EffectDuration;
}
