/*
 * Keeps the kitchen button in step with the orders. Three order events call RefreshOrderState,
 * which ignores their payloads and reads the OrderModule afresh. A finished order takes precedence
 * over one that is cooking, and the button's badges give way to the completion mark.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Orders;

namespace Hotfix.Game.UI.Home;

// The kitchen button, which shows whether an order is cooking or finished.
public sealed partial class MainHomePage
{
    [GameObject(FoodButton)]
    public SceneObject ButtonFood = null!;

    [GameObject(FoodButton + "/ImageComplete")]
    public SceneObject ImageComplete = null!;

    [GameObject(FoodButton + "/ImageMaking")]
    public SceneObject ImageMaking = null!;

    [GameObject(FoodButton + "/BadgeParent")]
    public SceneObject BadgeParent = null!;

    [GameObject(FoodButton + "/RedEffectParent")]
    public SceneObject RedEffectParent = null!;

    /// <summary>
    /// A plain object switched together with ImageComplete, unlike the two badge views, which share
    /// one badge id.
    /// </summary>
    [GameObject(FoodButton + "/BadgeBG")]
    public SceneObject BadgeFoodBG = null!;

    [SubView(FoodButton + "/BadgeParent/Badge", context: BadgeIdDef.HomeOrderButton)]
    public BadgeViewV1 BadgeFood = null!;

    [SubView(FoodButton + "/RedEffectParent/BadgeRed", context: BadgeIdDef.HomeOrderButton)]
    public BadgeViewV1 BadgeRedEffect = null!;

    [ComponentEvent(FoodButton, ViewEventType.ButtonClick)]
    public Task OnBtnFoodClick() => OpenWindow<TheOrderPanel>(ButtonFood);

    [Event(EventIdDef.PlaceOrderSuccess)]
    public void OnPlaceOrderSuccess(IEvent e) => RefreshOrderState();

    [Event(EventIdDef.OrderStateChanged)]
    public void OnOrderStateChanged(IEvent e) => RefreshOrderState();

    [Event(EventIdDef.OrderMaterialRefresh)]
    public void OnOrderMaterialRefresh(IEvent e) => RefreshOrderState();

    private void RefreshOrderState()
    {
        var orders = GetModule<OrderModule>();
        bool isComplete = orders.HasCompleteOrder();
        ImageComplete.Active = isComplete;
        BadgeFoodBG.Active = isComplete;
        // Hiding the parents leaves the badge views' own state alone, so they reappear as they are
        // once no finished order remains.
        BadgeParent.Active = !isComplete;
        RedEffectParent.Active = !isComplete;
        // With one order finished and another cooking, only the completion mark shows; the cooking
        // picture returns when no finished order is left.
        ImageMaking.Active = !isComplete && orders.HasMakingOrder();
    }
}
