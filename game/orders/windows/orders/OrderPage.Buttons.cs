using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Orders;

// The button handlers. They call the order module, whose events then refresh the page.
public sealed partial class OrderPage
{
    private const int MakeAnimationDuration = 1000;

    /// <summary>A video is running or the missing-materials panel is being opened.</summary>
    private bool _isWaiting;

    /// <summary>The order that a button may act on now.</summary>
    private OrderDetails? Current => _isFlying || _isWaiting ? null : _orderDetails;

    private static IUIManager UI => HotfixApp.Instance().GetUIManager();

    [ComponentEvent(Tip + "ButtonMake", ViewEventType.ButtonClick)]
    public async Task OnBtnMakeClick()
    {
        if (Current is not { } order)
            return;
        if (_orderModule.GetNotFullGoods(order.Id) == 0)
            await DoMaking(order);
        else if (await WaitFor(CreateTopView<OrderTipsPanel>(GetDestroyCancellationToken(), order.Id)) is { } missing)
            missing.SetBuyMaterialAction(() => MaterialBuyCallBack(order));
    }

    [ComponentEvent(Tip + "ButtonSpeed", ViewEventType.ButtonClick)]
    public async Task OnBtnSpeedClick()
    {
        if (Current is not { } order)
            return;
        var price = TimePrice.Of(order.TimeLeft);
        if (!Price.Covers(price) || _orderModule.CookingSpeed(order.Id))
            return;
        if (price.Type == ResourceType.Gold)
            await CreateTopView<ShopPanel>(GetDestroyCancellationToken());
        else
            UI.AddTextNotificationId("ID_TIPS_NOT_DIAMOND");
    }

    [ComponentEvent(Tip + "ButtonFree", ViewEventType.ButtonClick)]
    public void OnBtnFreeClick()
    {
        if (Current is { } order)
            _orderModule.CookingFreeSpeed(order.Id);
    }

    [ComponentEvent(Tip + "ButtonComplete", ViewEventType.ButtonClick)]
    [ComponentEvent(Tip + "ButtonComplete1", ViewEventType.ButtonClick)]
    public Task OnBtnCompleteClick() => OrderComplete(isAd: false);

    [ComponentEvent(Tip + "ButtonCompleteAd", ViewEventType.ButtonClick)]
    public Task OnBtnCompleteAdClick() => OrderComplete(isAd: true);

    /// <summary>Called after the missing materials were bought: updates their counts, then starts the cooking.</summary>
    private async Task MaterialBuyCallBack(OrderDetails order)
    {
        if (Object == null)
            return;
        await UpdateMaterial(order);
        await DoMaking(order);
    }

    private async Task DoMaking(OrderDetails order)
    {
        _isFlying = true;
        ButtonMake.Active = false; // so that nobody presses it again: the price for the time left takes its place
        _orderModule.Cooking(order.Id);
        DoMakeAnimation(Math.Clamp(_orderMaterials.Count, 1, MaterialItems.Count));
        await Wait.Milliseconds(MakeAnimationDuration, GetDestroyCancellationToken());
        if (order == _orderDetails)
            await Refresh();
    }

    private void DoMakeAnimation(int count)
    {
        MaterialItems.ForEach(slot => slot.SetIconGray(true));
        MaterialContent.Active = true;
        AnimationUtils.ResetThenPlayByName(MaterialContent.Transform, $"DingDanGouMai{count}");
        AnimationUtils.ResetAndPlay(Effect.Transform);
    }

    private void DoResetMakeAnimation()
    {
        AnimationUtils.Reset(MaterialContent.Transform);
        AnimationUtils.Reset(Effect.Transform);
        MaterialContent.Active = false;
    }

    /// <summary>A video doubles the dish. There must be room for both before it starts.</summary>
    private async Task OrderComplete(bool isAd)
    {
        if (Current is not { Recipe: > 0 } order)
            return;
        int dishes = isAd ? 2 : 1;
        if (!GetModule<GoodsModule>().FindEmptySpace(GoodsUtils.GetGoodsConfig(order.Recipe)!.Size, dishes, out _))
        {
            UI.AddTextNotificationId("ID_NO_SPACE");
            return;
        }
        if (isAd && !await WaitFor(HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken())))
            return;
        _isFlying = true;
        var pointsOrigin = _selectedCell != null ? _selectedCell.PointsOrigin : TargetGoods.Transform.Position;
        if (_orderModule.CookingComplete(order.Id, isDirect: false, dishes, pointsOrigin))
            GameEvents.Dispatch(EventIdDef.ClosePanel);
        else
            await Refresh();
    }

    private async Task<T> WaitFor<T>(Task<T> work)
    {
        _isWaiting = true;
        try
        {
            return await work;
        }
        finally
        {
            _isWaiting = false;
        }
    }
}
