using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The plate that glows below an item or a tool and shows by its colour whether the cell is allowed.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsBase.prefab")]
public sealed class GoodsBaseView : GameObjectView
{
    [Component("/")]
    public Animator Animator = null!;

    [GameObject("ImageBaseGlow")]
    public SceneObject ImageBaseGlow = null!;

    public void PlayAnimation(string stateName)
    {
        if (Object == null)
            return;
        Animator.Enabled = true;
        Animator.Play(stateName);
    }

    public void StopAnimation()
    {
        if (Object != null)
            Animator.Enabled = false;
    }

    public void PlayGlowAnim(string glowName)
    {
        if (Object == null)
            return;
        ImageBaseGlow.Active = true;
        PlayAnimation(glowName);
    }

    public void StopGlowAnim()
    {
        if (Object == null)
            return;
        StopAnimation();
        ImageBaseGlow.Active = false;
    }

    public void SetSortingLayerRecursive(string sortingLayerName) => Transform.SetSortingLayer(sortingLayerName);
}
