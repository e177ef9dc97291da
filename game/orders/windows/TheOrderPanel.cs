using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UITabGroups;

namespace Hotfix.Game.UI.Orders;

/// <summary>The kitchen window, with tabs for the orders, the recipe book and the pantry.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/TheOrderPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class TheOrderPanel : ChoicePanel
{
    public const string TextureDir = "Assets/Bundles/UI/UIView/Order/Textures/";

    [SubView("SafeArea/ImageBG/TabsAbility")]
    public TabsAbility Tabs = null!;

    [Component("SafeArea/ImageBG/PageContainer")]
    public Transform PageContainer = null!;

    /// <summary>
    /// Handles a tap on an islander or the order bubble: collects a finished dish directly if no video could double it, and otherwise opens
    /// the window on that order.
    /// </summary>
    public static Task CollectOrOpen(int orderId, CancellationToken token)
    {
        var orders = GetModule<OrderModule>();
        if (orders.GetOrderState(orderId) != OrderState.Complete || OrderModule.OffersDoubleDish)
        {
            orders.SetCurrentSelectOrder(orderId);
            return CreateTopView<TheOrderPanel>(token);
        }
        if (!orders.CookingComplete(orderId, isDirect: true, dropTimes: 1))
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
        return Task.CompletedTask;
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/ImageBG/ImageCloseBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [Event(EventIdDef.ClosePanel)]
    public Task OnClosePanel(IEvent e) => ClosePanel();

    protected override void OnActivate()
    {
        base.OnActivate();
        Tabs.SetPageClasses([typeof(OrderPage), typeof(TheRecipePage), typeof(MaterialPage)]);
        Tabs.SetPageParent(PageContainer);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        Tabs.AddOnSelectChangedCallBack(OnTabIndexChanged);
        OnTabIndexChanged(0);
        return base.OnOpen(context);
    }

    private void OnTabIndexChanged(int index)
    {
        Tabs.ChangePage(index).Forget();
        GameEvents.Dispatch(EventIdDef.CloseRecipeCostInfo);
    }
}
