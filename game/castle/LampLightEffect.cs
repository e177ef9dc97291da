namespace Hotfix.Game.Objects.Goods;

/// <summary>The light of a new castle, which falls on the whole island for a moment.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffLampLight.prefab")]
public sealed class LampLightEffect : EffectView
{
    public const float Seconds = 3;

    protected override float GetEffectDuration() => Seconds;
}
