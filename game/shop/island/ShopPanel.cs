/*
 * Shows the offers of one shop page at a time and carries out what its cells and dialogs request
 * through events. OnOpen has ShopModule rebuild its pages, sets up tabs, counters and the restock
 * strip, then selects the first page. ChangePage leads through RefreshPage to RefreshShopItem,
 * which copies the page's offers into _offers, and the layout calls ItemEnabled to fill each cell
 * from that copy. A purchase arrives as ShopItemPurchase, from ConfirmWindow for instance, goes to
 * the module and ends in the same refresh. OnClose undoes what OnOpen registered and started.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Badge;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The shop of the island on screen. It opens at the coins; its opener may choose another page.</summary>
[Asset("Assets/Bundles/UI/UIView/Shop/Prefabs/ShopPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed partial class ShopPanel : ShopWindow
{
    /// <summary>
    /// Must equal the highest ShopType value, because tab i stands for the type i + 1.
    /// </summary>
    private const int TabCount = 5;

    /// <summary>Milliseconds in which a shop activity's energy flies to its counter.</summary>
    private const int PowerDelay = 800;

    [Component("Panel/TabGroup")]
    public UIButtonGroup TabGroup = null!;

    [GameObject("Panel/TabGroup/Tab${range}", 1, TabCount)]
    public List<SceneObject> Tabs = null!;

    [SubView("Panel/TabGroup/Tab${range}/Badge", 1, TabCount)]
    public List<BadgeViewV1> Badges = null!;

    [Component("Panel/ScrollRect")]
    public UIScrollRect ScrollRect = null!;

    [SubView("Panel/ScrollRect/Viewport/Content")]
    public UILayoutGroup<ShopItem> ItemLayout = null!;

    [GameObject("Panel/CoinTip")]
    public SceneObject CoinTip = null!;

    [Component("BubblePos")]
    public Transform BubblePos = null!;

    [SubView("Gold", context: ResourceType.Gold)]
    public CounterCover Gold = null!;

    [SubView("Diamond", context: ResourceType.Diamond)]
    public CounterCover Diamond = null!;

    [SubView("TicketLow", context: ResourceType.TicketLow)]
    public CounterCover TicketLow = null!;

    [SubView("TicketMiddle", context: ResourceType.TicketMiddle)]
    public CounterCover TicketMiddle = null!;

    [SubView("TicketHigh", context: ResourceType.TicketHigh)]
    public CounterCover TicketHigh = null!;

    private readonly ShopModule _shopModule = GetModule<ShopModule>();
    /// <summary>
    /// Read once when the panel is created, so all pages of a visit belong to the same island.
    /// </summary>
    private readonly int _sceneId = GetModule<SceneModule>().CurrentSceneId;
    private readonly SubWindows _dialogs;
    private List<ShopType> _pages = [];
    private ShopType _page;

    /// <summary>A copy of the offers shown, because the module's lists change before the restock animation swaps the cells.</summary>
    private List<ShopItemObj> _offers = [];
    /// <summary>
    /// Null until a recharge panel was obtained. While it is set, further offers and bubble clicks
    /// are ignored.
    /// </summary>
    private RechargeShopPanel? _rechargeShopPanel;

    /// <summary>
    /// The dialogs need their owner, and a field initializer cannot refer to this.
    /// </summary>
    public ShopPanel() => _dialogs = new(this);

    protected override (string Show, string Hide) Clips => ("ShangDianTanChu", "ShangDianGuanBi");

    /// <summary>During a shop activity, purchases on the main island give bonus energy.</summary>
    private bool HasShopActivity => _sceneId == SceneDef.MainSceneId && GetModule<ActivityModule>().HasValidActivity(ActivityType.Shop);

    /// <summary>The first tab that is not this page, unless that is the only one.</summary>
    public int FindDefaultIndex(ShopType filterType) => (int)_pages.Where(page => page != filterType).DefaultIfEmpty(filterType).Min() - 1;

    /// <summary>
    /// Only the player's own choice of a tab makes the sound; code that calls ChangePage directly
    /// stays silent.
    /// </summary>
    [ComponentEvent("Panel/TabGroup", ViewEventType.ButtonSelectedChange)]
    public void OnTabSelected(int index)
    {
        PlaySoundById(SoundIdDef.UIPageChange);
        ChangePage(index);
    }

    /// <summary>Selects a page by its tab index, which is its <see cref="ShopType"/> minus one.</summary>
    public void ChangePage(int index)
    {
        TabGroup.SelectedIndex = index;
        RefreshPage(index);
        // Ends any scrolling left over from the previous page before the new one is set to its
        // top, which is position 1.
        ScrollRect.Stop();
        ScrollRect.VerticalNormalizedPosition = 1;
    }

    public void RefreshPage(int index)
    {
        _page = (ShopType)(index + 1);
        // Exactly one of the two strips is visible: the coin page shows its tip, and the other
        // pages show the restock countdown.
        CoinTip.Active = _page == ShopType.Coin;
        RefreshTip.Active = !CoinTip.Active;
        RefreshShopItem();
    }

    public void RefreshShopItem()
    {
        // The copy and ItemCount must change together, because ItemEnabled uses the cell's index
        // to look into _offers. A page that the island lacks gives an empty list and no cells.
        _offers = [.. _shopModule.GetPage(_sceneId, _page)];
        ItemLayout.ItemCount = _offers.Count;
        ItemLayout.ForceRebuildItems(immediately: true);
    }

    [ComponentEvent("Gold/Progress/Add", ViewEventType.ButtonClick)]
    [ComponentEvent("Gold/Progress/Add/PanelAdd", ViewEventType.ButtonClick)]
    public void OnAddGoldClick() => ChangePage(0);

    [ComponentEvent("Diamond/Progress/Add", ViewEventType.ButtonClick)]
    [ComponentEvent("Diamond/Progress/Add/PanelAdd", ViewEventType.ButtonClick)]
    public async Task ShowRechargePanel()
    {
        // Stops when a recharge panel is already held or when Offer returns null; in both cases
        // the shop stays as it is.
        if (_rechargeShopPanel != null || (_rechargeShopPanel = await RechargeShopPanel.Offer(GetDestroyCancellationToken())) == null)
            return;
        _dialogs.HideAll();
        // The shop is only animated out, not closed, so that CloseRechargePanelEvent can bring it
        // back with its page intact.
        PlayAnimation(show: false);
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("Panel/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick()
    {
        // OnClose ends the visit too, which covers a close that does not come through this method.
        EndVisit();
        return ClosePanel();
    }

    [Event(EventIdDef.OnUiBubbleClick)]
    public Task ClickBubble(IEvent e) => _rechargeShopPanel != null ? Task.CompletedTask : OnBtnCloseClick();

    [Event(EventIdDef.ShowRechargePanel)]
    public Task ShowRechargePanelEvent(IEvent e) => ShowRechargePanel();

    [Event(EventIdDef.CloseSpecialPanel)]
    public void CloseRechargePanelEvent(IEvent e)
    {
        if (_rechargeShopPanel != null)
            PlayAnimation(show: true);
    }

    /// <summary>
    /// The window does not buy anything itself. Its answer comes back as ShopItemPurchase and is
    /// handled in OnPurchaseClick.
    /// </summary>
    [Event(EventIdDef.ShowConfirmWindow)]
    public Task ShowConfirmPurchase(IEvent e) =>
        e.GetContext() is ShopItemContext request
            ? _dialogs.Show<ConfirmWindow>(window => window.InitInfo(request.ShopItemObj, request.IconPosition))
            : Task.CompletedTask;

    /// <summary>Shows a box's possible contents, or the text tip of any other offer.</summary>
    [Event(EventIdDef.ShowTipInfo)]
    public Task ShowTip(IEvent e)
    {
        if (!e.TryGetContext<ShopItemObj>(out var offer))
            return Task.CompletedTask;
        // A box in a locked area falls through to the text tip, so its contents are not listed
        // yet.
        bool isBox = offer.CommodityType is ShopItemType.TreasureBag or ShopItemType.TreasureBox or ShopItemType.FreeGift;
        return isBox && offer.StateType != ShopItemStateType.AreaLocked
            ? _dialogs.Show<TreasureBoxSpecialTipPanel>(panel =>
                panel.InitInfo(LocalizationUtils.GetLocalizedText(offer.ItemName), offer.RewardItem)
            )
            : _dialogs.Show<TipPanel>(panel => panel.InitInfo(offer));
    }

    [Event(EventIdDef.ShopItemPurchase)]
    public void OnPurchaseClick(IEvent e)
    {
        if (!e.TryGetContext<ShopItemContext>(out var request))
            return;
        _dialogs.HideAll();
        // The module gets the id and the exchange flag rather than the offer, because the request
        // may hold an offer that ConfirmWindow built for missing coins and that is not in the
        // module's lists.
        if (
            _shopModule.Purchase(
                request.ShopItemObj.ShopId,
                BubblePos.Position,
                EventIdDef.UIMaterialAddComplete,
                request.ShopItemObj.IsExchange
            )
        )
            PurchaseSuccess(request);
        // Runs after a refused purchase as well, so the cells match the module's state either way.
        RefreshShopItem();
    }

    [Event(EventIdDef.ActivityRefresh)]
    public void OnActivityRefresh(IEvent e) => RefreshShopItem();

    [Event(EventIdDef.ClosePanel)]
    public Task OnClosePanel(IEvent e) => OnBtnCloseClick();

    protected override Task<bool> OnOpen(object? context)
    {
        // Must come first: the tabs, the ticket check and the first page below all read the lists
        // that this rebuilds.
        _shopModule.CheckUnlock();
        // The keys stay when CheckUnlock empties a page, so a page without visible offers keeps
        // its tab. An unknown island gives no pages.
        _pages = [.. _shopModule.MainShopDic.GetValueOrDefault(_sceneId)?.Keys.ToList() ?? []];
        for (int i = 0; i < TabCount; i++)
        {
            var page = (ShopType)(i + 1);
            // A single page needs no tab to switch to. With only Coin, for example, the count is 1
            // and all five tabs are hidden, though the first badge still gets its context.
            Tabs[i].Active = _pages.Count > 1 && _pages.Contains(page);
            if (_pages.Contains(page))
                Badges[i].SetContext(BadgeUtils.CombineBadgeId(BadgeIdDef.ShopWindowTab, _sceneId, page));
        }
        // Relies on the order of ShopItemCostType, where TicketLow and everything above it count
        // as tickets. One such offer on any page shows all three counters.
        bool takesTickets = _pages
            .SelectMany(page => _shopModule.GetPage(_sceneId, page))
            .Any(offer => offer.CostType >= ShopItemCostType.TicketLow);
        foreach (var counter in new[] { TicketLow, TicketMiddle, TicketHigh })
            counter.SetVisible(takesTickets);
        (Gold.ButtonAdd.Active, Diamond.ButtonAdd.Active) = (true, RechargeShopPanel.IsEnabled);
        // Has to be set before ChangePage(0), which builds the first cells.
        ItemLayout.SetItemEnabledAction(ItemEnabled);
        InitRestock();
        ChangePage(0);
        GetModule<GuideModule>().RegisterElement(GuideId.TabButtonSpecial, Tabs[(int)ShopType.SpecialCommodity - 1].Transform);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        // Reached on every close, also after OnBtnCloseClick has already ended the visit, so both
        // calls in EndVisit must bear being repeated.
        EndVisit();
        RemoveTimer();
        _dialogs.RecycleAll();
        GetModule<GuideModule>().UnRegisterElement(GuideId.TabButtonSpecial);
        return base.OnClose();
    }

    private void EndVisit()
    {
        _shopModule.BubbleToScene();
        _shopModule.ResetPurchase();
    }

    /// <summary>
    /// Opening is awaited first, so the effect and the activity mark are applied to a cell that
    /// already holds its offer.
    /// </summary>
    private async Task ItemEnabled(ShopItem cell, int index)
    {
        await cell.Open(_offers[index]);
        cell.ResetEffect(index);
        cell.SetActivityState(HasShopActivity);
    }

    private void PurchaseSuccess(ShopItemContext bought)
    {
        var (offer, from) = (bought.ShopItemObj, bought.IconPosition);
        // A coin offer sends as many coins flying as it sells, any other offer its Gap. With
        // GetNumOnce 500 a coin offer shows 500; another offer with Gap 0 shows none.
        int coins = offer.CommodityType == ShopItemType.Coin ? offer.GetNumOnce : offer.Gap;
        if (coins > 0)
            PlayCoinEffect(from, coins);
        // Coin offers are left out because their coins already fly in PlayCoinEffect.
        if (offer.CommodityType != ShopItemType.Coin)
            GameEvents.Dispatch(
                EventIdDef.UIMaterialAdd,
                new UIMaterialAddEventContext(from, BubblePos.Position, offer.Path, BubbleFromPart.Common)
            );
        if (!HasShopActivity || offer.Energy < 1)
            return;
        // The amount added and the amount in the effect below must agree, or the counter would
        // differ from what the player sees flying.
        Purse.Add(ResourceType.Power, offer.Energy, PowerDelay);
        GameEvents.Dispatch(
            EventIdDef.UIPlayEffect,
            new UIPlayEffectEventContext(from, 0) { ResourcesContexts = { new(ResourceType.Power, offer.Energy) } }
        );
    }

    private void PlayCoinEffect(Vector3 from, int coins) =>
        GameEvents.Dispatch(
            EventIdDef.CustomUIPlayEffect,
            new CustomUIPlayEffectEventContext(from, Gold.Icon.Transform.Position, 0)
            {
                ResourcesContexts = { new(ResourceType.Gold, coins) },
            }
        );
}
