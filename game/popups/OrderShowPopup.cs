/*
 * Shows the state of an islander's order over his item and reacts to a tap. OnOpen keeps the item,
 * and the order id is read from it at each use, so a refresh follows a changed order. OnRefresh
 * sets the badge and the pictures, then replays the animation. OnPanelClick either finishes the
 * order directly or opens the order panel.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Orders;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>An islander's order: the dish, a pot while it cooks, a tick when it is done. Open it with his item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/OrderShowPopup.prefab")]
public sealed class OrderShowPopup : UIObject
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
    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private GoodsEntity _entity = null!;

    /// <summary>Below 0 while he has none.</summary>
    private int OrderId => _entity.GetIntProperty(GoodsPropertyType.OderId, -1);

    /// <summary>From some level on a finished dish needs no questions.</summary>
    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public async Task OnPanelClick()
    {
        if (OrderId < 0)
            return;
        // The level must be above the configured one: with 10 configured, a player at level 10
        // still gets the panel, and one at 11 finishes the dish here.
        if (
            _orderModule.GetOrderState(OrderId) == OrderState.Complete
            && _sceneModule.CurrentLevel > FunctionUtils.GetIntValue(FunctionIdDef.DoubleOrderLevel)
        )
        {
            _orderModule.CookingComplete(OrderId, isDirect: true, dropTimes: 1);
            return;
        }
        // The order is selected before the panel is created, so that the selection already stands
        // when it opens.
        _orderModule.SetCurrentSelectOrder(OrderId);
        await CreateTopView<TheOrderPanel>(GetDestroyCancellationToken());
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _entity = (GoodsEntity)context!;
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        if (OrderId >= 0)
            Badge.SetContext($"{BadgeIdDef.OrderListItem}_{OrderId}");
        UpdateView();
        AnimationUtils.ResetAndPlay(Transform);
        return base.OnRefresh(context);
    }

    private void UpdateView()
    {
        // Without an order the pictures stay as they were.
        if (OrderId < 0 || _orderModule.GetOrderById(OrderId) is not { } order)
            return;
        var state = _orderModule.GetOrderState(OrderId);
        ImageComplete.Object.Active = state == OrderState.Complete;
        ImageMaking.Object.Active = state == OrderState.Making;
        // The pot takes the place of the dish while it cooks; a finished dish shows together with
        // its tick.
        ImageIcon.Object.Active = state != OrderState.Making;
        if (order.Recipe > 0)
            ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(order.Recipe));
    }
}
