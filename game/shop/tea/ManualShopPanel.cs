using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The tea shop of the island on screen.</summary>
[Asset("Assets/Bundles/UI/UIView/ManualShop/Prefabs/ManualShopPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class ManualShopPanel : ShopWindow
{
    private const float FrameWidth = 68,
        OfferWidth = 218,
        LeastWidth = 620;

    [Component("Panel")]
    public RectTransform Panel = null!;

    [GameObject("Panel/Welcome")]
    public SceneObject Welcome = null!;

    [SubView("Power", context: ResourceType.Power)]
    public CounterCover Power = null!;

    [SubView("Gold", context: ResourceType.Gold)]
    public CounterCover Gold = null!;

    [SubView("Diamond", context: ResourceType.Diamond)]
    public CounterCover Diamond = null!;

    [SubView("Panel/ScrollRect/Viewport/Content")]
    public UILayoutGroup<ManualShopItem> ItemLayout = null!;

    [GameObject("Panel/TimeBg")]
    public SceneObject TimeBg = null!;

    [Component("Panel/TimeBg/TimeText")]
    public UIText TimeText = null!;

    private readonly ManualShopModule _manualShopModule = GetModule<ManualShopModule>();
    private readonly SubWindows _dialogs;
    private List<ManualShopItemObj> _offers = [];
    private float _width = LeastWidth;
    private ScratcherWindow? _scratcherWindow;
    private RechargeShopPanel? _rechargeShopPanel;

    public ManualShopPanel() => _dialogs = new(this);

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("Panel/PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [Event(EventIdDef.ShowScratcherWindow)]
    public async Task ShowScratcherWindow(IEvent e)
    {
        if (_scratcherWindow != null || !e.TryGetContext<ManualShopItemObj>(out var offer))
            return;
        _scratcherWindow = await CreateTopView<ScratcherWindow>(GetDestroyCancellationToken(), offer);
        PlayAnimation(show: false);
    }

    [Event(EventIdDef.ShowConfirmWindow)]
    public Task ShowConfirmWindow(IEvent e) =>
        e.GetContext() is ManualShopItemObj offer ? _dialogs.Show<ConfirmWindow>(window => window.CoinInit(offer)) : Task.CompletedTask;

    [Event(EventIdDef.ScratcherClick)]
    public void OnScratcherClick(IEvent e)
    {
        if (e.TryGetContext(out int index))
            _manualShopModule.ScratcherReceive(index);
        RefreshShopItem();
    }

    [Event(EventIdDef.ManualPurchase)]
    public void OnPurchase(IEvent e)
    {
        if (e.TryGetContext<(ManualShopItemObj Offer, bool IsExchange)>(out var request))
            _manualShopModule.Purchase(request.Offer, request.IsExchange);
        _dialogs.HideAll();
        RefreshShopItem();
    }

    [Event(EventIdDef.ShowRechargePanel)]
    public async Task ShowRechargePanel(IEvent e)
    {
        if (_rechargeShopPanel != null || (_rechargeShopPanel = await RechargeShopPanel.Offer(GetDestroyCancellationToken())) == null)
            return;
        _dialogs.HideAll();
        PlayAnimation(show: false);
    }

    /// <summary>Gold may have been bought meanwhile.</summary>
    [Event(EventIdDef.CloseSpecialPanel)]
    public void OnCloseSpecialPanel(IEvent e)
    {
        if (_scratcherWindow == null && _rechargeShopPanel == null)
            return;
        RefreshShopItem();
        PlayAnimation(show: true);
    }

    [Event(EventIdDef.ManualShopUpdated)]
    public void OnShopUpdated(IEvent e)
    {
        _dialogs.HideAll(); // a new day has changed the price that the question shows
        RefreshShopItem();
    }

    [Event(EventIdDef.ClosePanel)]
    public Task OnClosePanel(IEvent e) => OnBtnCloseClick();

    [Event(EventIdDef.AdCountdownFinish)]
    public void OnVideoReady(IEvent e) => RefreshShopItem();

    protected override Task<bool> OnOpen(object? context)
    {
        ItemLayout.SetItemEnabledAction((cell, index) => cell.Open(_offers[index]));
        RefreshShopItem();
        ShowTime();
        AttachTimer(1, ShowTime, isLooped: true);
        GetModule<GuideTipsArrowModule>().OnFirstOpenPhysicalPanel();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _dialogs.RecycleAll();
        _scratcherWindow?.Recycle();
        return base.OnClose();
    }

    private void RefreshShopItem()
    {
        _manualShopModule.RefreshItemListInfo();
        _offers = [.. _manualShopModule.GetManualShopList() ?? []];
        TimeBg.Active = _manualShopModule.GetShopState() == ManualShopStateType.Normal;
        Welcome.Active = !TimeBg.Active;
        // The panel never narrows while it is open, or the close button would move away from under the pointer.
        _width = Math.Max(_width, FrameWidth + OfferWidth * _offers.Count);
        Panel.SizeDelta = Panel.SizeDelta with { X = _width };
        GameLoop.Current.Layout.LayOut(Panel);
        ItemLayout.ItemCount = _offers.Count;
        ItemLayout.ForceRebuildItems(immediately: true);
        if (_scratcherWindow != null)
            _scratcherWindow.RefreshItem();
    }

    private void ShowTime() =>
        TimeText.Value = TimeFormatUtils.TimeStampFormat(Math.Min(ServerClock.SecondsToNextDay, DateTimeUtils.SecondsInDay - 1));
}
