/*
 * Fills one condition slot of TitlePanel with a theme's icon and name. ResetCondition sets the
 * resting look for the selected title; PlayActivateAni adds the activation effect, which lasts
 * until the next ResetCondition stops it.
 */
using GameEngine;
using Ostrel.Core.Extensions;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>One theme that a title asks for.</summary>
[Asset("Assets/Bundles/UI/UIView/Title/Prefabs/TitleConditionItem.prefab")]
public sealed class TitleConditionItem : UIItem
{
    [Component("Icon")]
    public UIImage Icon = null!;

    [Component("Icon/IconGlow")]
    public UIImage IconGlow = null!;

    [Component("Icon")]
    public Animation IconAnimation = null!;

    [Component("TextDesc")]
    public UIText TextDesc = null!;

    [GameObject("Effect")]
    public SceneObject Effect = null!;

    /// <param name="material">Greys a theme that is still locked; null for an unlocked one.</param>
    public void ResetCondition(string iconPath, string desc, Material? material)
    {
        Icon.Material = material;
        Icon.Sprite = IconGlow.Sprite = LoadAsset<Sprite>(iconPath);
        // The material doubles as the locked flag: null leaves the text plain, and anything else
        // wraps it in a colour tag.
        TextDesc.Value = material == null ? desc : $"<color=#A09882>{desc}</color>";
        IconAnimation.Reset();
        Effect.Active = false;
    }

    public void PlayActivateAni()
    {
        IconAnimation.Play("TouXianJiHuo");
        Effect.Active = true;
    }
}
