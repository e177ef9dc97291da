using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Orders;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>An islander on the board. Shows the order that he or she holds and announces the end of its cooking.</summary>
public sealed class HeroGoods : GoodsView
{
    private readonly OrderModule _orderModule = GetModule<OrderModule>();
    private readonly HeadPopup<OrderShowPopup> _orderShowPopup;
    private GameTimer? _timer;

    public HeroGoods() => _orderShowPopup = AddPopup<OrderShowPopup>(GoodsDef.PopupOffsetHigh);

    private int OrderId => Entity.GetIntProperty(GoodsPropertyType.OderId, -1);
    private bool IsShowOrder => OrderId >= 0;

    protected override Task OnClick() =>
        Entity.State != GoodsState.Unactivated && IsShowOrder
            ? TheOrderPanel.CollectOrOpen(OrderId, GetDestroyCancellationToken())
            : Task.CompletedTask;

    protected override Task UpdateView()
    {
        StartTimer();
        return OpenOrHide(IsShowOrder, _orderShowPopup, OpenShowOrderPopup);
    }

    private Task OpenShowOrderPopup() => _orderShowPopup.Show(popup => popup.Refresh());

    /// <summary>If the time has run out since the last check, the running timer is kept, because it still has to announce that.</summary>
    private void StartTimer()
    {
        if (_orderModule.GetOrderById(OrderId) is { BeginTime: > 0, Interval: > 0, TimeLeft: <= 0 })
            return;
        _timer?.Cancel();
        _timer = _orderModule.GetOrderState(OrderId) == OrderState.Making ? AttachTimer(1, UpdateTimer, isLooped: true) : null;
    }

    /// <summary>Checks each second whether the cooking is over. The board refreshes this view on the event, but not while it is loading.</summary>
    private void UpdateTimer()
    {
        if (_orderModule.GetOrderById(OrderId) is not { TimeLeft: <= 0 } order)
            return;
        _timer?.Cancel();
        PlaySoundById(SoundIdDef.FinishOrder);
        UpdateView().Forget();
        GameEvents.Dispatch(EventIdDef.OrderStateChanged, order);
    }
}
