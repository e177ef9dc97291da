using Clientproto;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;
using XlsxConvert.Auto.PayConf;
using Action = System.Action;

namespace Hotfix.Game.UI.Activities;

/// <summary>Sells a growth fund and pays its steps. Open it with the fund's festival.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityGrowFundPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class ActivityGrowFundPanel : ShopWindow, IActivityWindow
{
    [Component("PanelBG/TextDesc")]
    public UIText TextDesc = null!;

    [GameObject("PanelBG/ButtonMoney")]
    public SceneObject ButtonMoney = null!;

    [Component("PanelBG/ButtonMoney/TextMoney")]
    public UIText TextMoney = null!;

    [GameObject("PanelBG/ButtonDiamond")]
    public SceneObject ButtonDiamond = null!;

    [Component("PanelBG/ButtonDiamond/TextDiamond")]
    public UIText TextDiamond = null!;

    [GameObject("PanelBG/Bought")]
    public SceneObject Bought = null!;

    [SubView("PanelBG/ScrollRect/Viewport/Content")]
    public UILayoutGroup<ActivityGrowFundAward> ItemLayout = null!;

    private readonly ActivityModule _activityModule = GetModule<ActivityModule>();
    private readonly PayModule _payModule = GetModule<PayModule>();
    private ActivityObj _actObj = null!;
    private Action? _closeAction;

    private int ActId => _actObj.ActivityId;

    public void SetCloseListener(Action closeAction) => _closeAction = closeAction;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();

    /// <summary>The fund may have shipped though the purchase reports a failed upload, so the window refreshes in either case.</summary>
    [ComponentEvent("PanelBG/ButtonMoney", ViewEventType.ButtonClick)]
    public async Task OnMoneyBuyClick()
    {
        if (FindOffer() is not { } offer)
            return;
        await _payModule.Purchase(EmShopType.CommGift, offer.GiftId, ShippingExtraData.ToDefaultUI);
        if (Object != null)
            InitUI();
    }

    [ComponentEvent("PanelBG/ButtonDiamond", ViewEventType.ButtonClick)]
    public void OnDiamondBuyClick()
    {
        if (FindOffer() is not { } offer)
            return;
        _activityModule.PurchaseGrowFund(ActId, offer.Diamond);
        InitUI();
    }

    /// <summary>A fund that has ended is not sold any more.</summary>
    [Event(EventIdDef.ActivityRefresh)]
    public Task OnActivityRefresh(IEvent e) =>
        _actObj is { State: ActivityStateType.Over, HasPay: false } ? ClosePanel() : Task.CompletedTask;

    protected override Task<bool> OnOpen(object? context)
    {
        _actObj = (ActivityObj)context!;
        ItemLayout.SetItemEnabledAction((cell, i) => cell.Open((ActId, i)));
        InitUI();
        return base.OnOpen(context);
    }

    protected override async Task PlayClose()
    {
        await base.PlayClose();
        _closeAction?.Invoke();
    }

    private void InitUI()
    {
        bool isMoneyBuy = FunctionUtils.GetTruncatedValue(FunctionIdDef.IsGrowFundBuyUseMoney) == 1;
        Bought.Active = _activityModule.CheckGrowFundHasBuy(ActId);
        ButtonMoney.Active = !Bought.Active && isMoneyBuy;
        ButtonDiamond.Active = !Bought.Active && !isMoneyBuy;
        if (FindOffer() is not { } offer)
            return;
        TextMoney.Value = _payModule.GetPriceText(offer.PayId, offer.Price, GiftPage.PriceFormat);
        TextDiamond.Value = $"{offer.Diamond}";
        TextDesc.SetLocalizeId(offer.Desc, _actObj.AwardList.Sum(step => step.Spirit));
        ItemLayout.ItemCount = _actObj.AwardList.Count;
        Logger.Info(LogTagDef.View, "ItemCount: {0}", ItemLayout.ItemCount);
        ItemLayout.ForceRebuildItems(immediately: false);
    }

    private PayConf_CommGift_Record? FindOffer()
    {
        PayConf_CommGift_Record? offer = null;
        GameTables.Reader.TraverseRecords<PayConf_CommGift_Record>("ActId", ActId, row => offer ??= row);
        if (offer?.GiftType == (int)EmCommGiftType.GrowFund)
            return offer;
        Logger.Error(LogTagDef.Config, "Reader PayConf_CommGift Config Failed, actId:{0}", ActId);
        return null;
    }
}
