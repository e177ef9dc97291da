/*
 * Tells flying icons where to land on the main page and pulses a button once an icon has arrived.
 * Targets are looked up by resource type or by goods type, and resource types without an entry
 * here go to the base page. Two events drive the pulse: the end of a goods flight, which picks the
 * button by goods type, and the end of a material collection, which always pulses the food button.
 */
using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Home;

// The targets of flying icons, and the buttons' animation when an icon arrives.
public sealed partial class MainHomePage
{
    /// <summary>The level icon of the experience bar.</summary>
    [Component(Head + "/ResourcesExpSubPanel/Progress/Icon")]
    public Transform ImageBg = null!;

    [Component(FoodButton + "/Image")]
    public Transform ButtonFoodImage = null!;

    [Component(HeroButton + "/Image")]
    public Transform ButtonHeroImage = null!;

    /// <summary>Festival points fly to the button of the festival that was last credited.</summary>
    public override Vector3 GetResourcesTargetPosition(ResourceType resourceType) =>
        resourceType switch
        {
            ResourceType.Exp => ImageBg.Position,
            ResourceType.Power => PowerResources.Icon.Transform.Position,
            ResourceType.Worker => ResourcesWorker.Icon.Transform.Position,
            ResourceType.Key => MagicResources.Icon.Transform.Position,
            ResourceType.Activity when ActivityDic.GetValueOrDefault(ActivityModule.GetIndex()) is { } festival && festival != null =>
                festival.GetPosition(),
            _ => base.GetResourcesTargetPosition(resourceType),
        };

    /// <summary>
    /// The chosen position is converted into the page's local space and flattened to Z 0. A goods
    /// type without an entry does not yield local zero: Vector3.Zero goes through ToLocal as well,
    /// so the result is the page-local place of the world origin.
    /// </summary>
    public override Vector3 GetFlyItemTargetPosition(GoodsTypeDef goodsType) =>
        Transform.ToLocal(
            goodsType switch
            {
                GoodsTypeDef.Material => ButtonFood.Transform.Position,
                GoodsTypeDef.UnlimitedPower => PowerResources.Transform.Position,
                GoodsTypeDef.ExpBook => ButtonHero.Transform.Position,
                _ => Vector3.Zero,
            }
        ) with
        {
            Z = 0,
        };

    public override Vector3 GetMaterialTargetPosition() => ButtonFood.Transform.Position;

    public override bool GetMaterialTargetState() => ButtonFood.Active;

    public override Vector3 GetHandBookTargetPosition() => ButtonCollection.Transform.Position;

    public override bool GetHandBookTargetState() => ButtonCollection.Active;

    [Event(EventIdDef.RawFlyItemToUIComplete)]
    public void OnRawFlyItemToUIComplete(IEvent e)
    {
        switch (e.GetContext())
        {
            case GoodsTypeDef.Material:
                Pulse(ButtonFoodImage);
                break;
            case GoodsTypeDef.ExpBook:
                Pulse(ButtonHeroImage);
                break;
            // Null and contexts of other types land here. A goods type other than the two above
            // matches no case and passes silently, since no button has to react to it.
            case not GoodsTypeDef:
                Logger.Error(LogTagDef.View, "OnRawFlyItemToUIComplete invalid context!");
                break;
        }
    }

    [Event(EventIdDef.MaterialCollectComplete)]
    public void OnMaterialAddAnimation(IEvent e) => Pulse(ButtonFoodImage);

    private static void Pulse(Transform image) => AnimationUtils.ResetThenPlayByName(image, ButtonImageAnimationOnceName);
}
