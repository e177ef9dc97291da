/*
 * Mirrors the order that the entity's property names at that moment. Each refresh points the badge
 * at the order, updates the pictures from its state and replays the animation. A tap passes the
 * order id to TheOrderPanel, which collects or opens it.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Orders;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>An islander's order: the dish, a pot while it cooks, a tick when it is done. Open it with his item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/OrderShowPopup.prefab")]
public sealed class OrderShowPopup : ItemPopup
{
    [Component("PanelBG/ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("PanelBG/ImageComplete")]
    public UIImage ImageComplete = null!;

    [Component("PanelBG/ImageMaking")]
    public UIImage ImageMaking = null!;

    [SubView("PanelBG/Badge")]
    public BadgeViewV1 Badge = null!;

    private readonly OrderModule _orderModule = GetModule<OrderModule>();

    /// <summary>Below 0 while the islander has no order.</summary>
    private int OrderId => Entity.GetIntProperty(GoodsPropertyType.OderId, -1);

    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public Task OnPanelClick() => OrderId < 0 ? Task.CompletedTask : TheOrderPanel.CollectOrOpen(OrderId, GetDestroyCancellationToken());

    protected override Task<bool> OnRefresh(object? context = null)
    {
        SetBadgeContexts();
        UpdateView();
        AnimationUtils.ResetAndPlay(Transform);
        return base.OnRefresh(context);
    }

    private void SetBadgeContexts()
    {
        // Without an order the badge keeps its earlier context.
        if (OrderId >= 0)
            Badge.SetContext($"{BadgeIdDef.OrderListItem}_{OrderId}");
    }

    private void UpdateView()
    {
        // The pictures also stay unchanged when the module does not know the id.
        if (OrderId < 0 || _orderModule.GetOrderById(OrderId) is not { } order)
            return;
        var state = _orderModule.GetOrderState(OrderId);
        // Complete shows the dish with the tick, Making shows the pot alone, and other states show
        // the dish alone.
        ImageComplete.Object.Active = state == OrderState.Complete;
        ImageMaking.Object.Active = state == OrderState.Making;
        ImageIcon.Object.Active = state != OrderState.Making;
        // An order without a positive recipe id keeps the sprite already set.
        if (order.Recipe > 0)
            ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(order.Recipe));
    }
}
