/*
 * Lists the diamond packs and leads a purchase from the tap to the fly effect. OnOpen ties each
 * cell to a pack and builds the list. A cell's ClickRecharge event reaches OnPurchaseClick, which
 * awaits RechargeShopModule.Recharge; on success the module dispatches ShowRechargeEffect, and
 * RechargeSuccess sends the contents flying. Offer is the entrance for callers whose player lacks
 * diamonds.
 */
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Shop;

/// <summary>The diamond shop. When it closes, it tells the screen below by <see cref="EventIdDef.CloseSpecialPanel"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/RechargeShop/Prefabs/RechargeShopPanel.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class RechargeShopPanel : ShopWindow
{
    [SubView("Gold", context: ResourceType.Gold)]
    public CounterCover Gold = null!;

    [SubView("Diamond", context: ResourceType.Diamond)]
    public CounterCover Diamond = null!;

    [SubView("PanelBG/ScrollRect/Viewport/Content")]
    public UILayoutGroup<RechargeShopItem> ItemLayout = null!;

    private readonly RechargeShopModule _rechargeShopModule = GetModule<RechargeShopModule>();
    private Func<Task>? _closeFunc;

    public static bool IsEnabled => FunctionUtils.GetTruncatedValue(FunctionIdDef.CoinShopBuyEnable) == 1;

    private List<RechargeShopItemObj> Packs => _rechargeShopModule.RechargeShopDic[RechargeShopType.Diamond];

    /// <summary>For a player who lacks diamonds: opens the shop or, if it is switched off, shows a notice and returns null.</summary>
    public static async Task<RechargeShopPanel?> Offer(CancellationToken token)
    {
        if (IsEnabled)
            return await CreateTopView<RechargeShopPanel>(token);
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_200096");
        return null;
    }

    /// <summary>The callback is awaited after the close animation, before the panel is recycled.</summary>
    public void SetCloseFunc(Func<Task> closeFunc) => _closeFunc = closeFunc;

    public void RefreshPage() => RefreshShopItem();

    public void RefreshShopItem()
    {
        // The count is read anew each time, because a reload in the module replaces the whole
        // list.
        ItemLayout.ItemCount = Packs.Count;
        ItemLayout.ForceRebuildItems(immediately: true);
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [Event(EventIdDef.ClickRecharge)]
    public Task OnPurchaseClick(IEvent e) =>
        Choose(async () =>
        {
            if (e.TryGetContext<RechargeShopItemObj>(out var pack))
                await _rechargeShopModule.Recharge(pack);
            return false;
        });

    [Event(EventIdDef.ShowRechargeEffect)]
    public void RechargeSuccessEvent(IEvent e)
    {
        if (e.TryGetContext<RechargeShopItemObj>(out var pack))
            RechargeSuccess(pack);
    }

    /// <summary>The contents of a pack fly from its button to the counters.</summary>
    public void RechargeSuccess(RechargeShopItemObj pack)
    {
        // The refresh comes before the transform is read, since a cell that opens writes its own
        // transform into the pack.
        RefreshPage();
        if (pack.BtnTransform == null)
            return;
        var effect = new UIPlayEffectEventContext(pack.BtnTransform, 0);
        ResourcesContext[] contents = [new(ResourceType.Gold, pack.Coins), new(ResourceType.Diamond, pack.Diamonds)];
        // An empty entry would play an effect for nothing: a pack of 500 diamonds and 0 coins
        // keeps only the diamond entry.
        effect.ResourcesContexts.AddRange(contents.Where(content => content.ResourcesCount > 0));
        GameEvents.Dispatch(EventIdDef.UIPlayEffect, effect);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // The action must be set before the refresh, which builds the cells that it opens. It
        // looks the pack up by index in the current list, not in one captured here.
        ItemLayout.SetItemEnabledAction((cell, index) => cell.Open((index, Packs[index])));
        RefreshShopItem();
        return base.OnOpen(context);
    }

    protected override async Task PlayClose()
    {
        // The screen below is told before the animation starts, whereas the callback has to wait
        // until it has ended.
        GameEvents.Dispatch(EventIdDef.CloseSpecialPanel);
        await base.PlayClose();
        if (_closeFunc != null)
            await _closeFunc();
    }
}
