/*
 * Runs a window with two faces: one sells two offers, the other counts down an active purchase.
 * Subclasses supply the shop type, the expiry time, the offers and what follows a purchase. OnOpen
 * reads the offers once, fills the buy face and starts a one-second timer that picks the face from
 * the expiry time. Both buy buttons share one purchase routine and differ only in the offer's
 * index and the icon from which the reward flies.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using EmShopType = Clientproto.EmShopType;

namespace Hotfix.Game.UI.Shop;

/// <summary>Offers two durations of a timed purchase or, while one is active, shows its remaining time.</summary>
public abstract class TimedOfferPanel : ShopWindow
{
    private const string Buy = "SafeArea/PanelBG/PanelBuy",
        Time = "SafeArea/PanelBG/PanelTime";

    [GameObject(Buy)]
    public SceneObject PanelBuy = null!;

    [GameObject(Time)]
    public SceneObject PanelTime = null!;

    [Component(Time + "/ImageTime/TextTime")]
    public UIText TextTime = null!;

    [Component(Buy + "/ButtonBuy/TextContent")]
    public UIText TextBuy = null!;

    [Component(Buy + "/ButtonBuy/Text")]
    public UIText TextBuyTime = null!;

    [Component(Buy + "/Reward/Text")]
    public UIText RewardText = null!;

    [Component(Buy + "/Reward/Image")]
    public Transform RewardImage = null!;

    [Component(Buy + "/ButtonBuy2/TextContent")]
    public UIText TextBuy2 = null!;

    [Component(Buy + "/ButtonBuy2/Text")]
    public UIText TextBuyTime2 = null!;

    [Component(Buy + "/Reward2/Text")]
    public UIText RewardText2 = null!;

    [Component(Buy + "/Reward2/Image")]
    public Transform RewardImage2 = null!;

    /// <summary>
    /// Holds either no offers or exactly two; index 0 belongs to the first button and 1 to the
    /// second.
    /// </summary>
    private List<TimedOffer> _offers = [];

    protected abstract EmShopType ShopType { get; }

    /// <summary>The id of the pattern in which an offer's time is written.</summary>
    protected abstract string TimeFormatId { get; }

    /// <summary>The server time at which the purchase expires; in the past when none is active.</summary>
    protected abstract long ExpireTime { get; }

    [ComponentEvent(Buy + "/ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnBtnBuyClick() => Purchase(0, RewardImage);

    [ComponentEvent(Buy + "/ButtonBuy2", ViewEventType.ButtonClick)]
    public Task OnBtnBuyClick2() => Purchase(1, RewardImage2);

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent(Time + "/ButtonOk", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [Event(EventIdDef.ClosePanel)]
    public Task OnClosePanel(IEvent e) => OnBtnCloseClick();

    /// <summary>The panel sells the first two offers; with fewer than two it sells nothing.</summary>
    protected abstract IEnumerable<TimedOffer> ReadOffers();

    /// <summary>Called after a purchase. Returning true closes the panel.</summary>
    protected abstract bool OnBought();

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        // Three rows give the first two, while a single row gives an empty list. This must run
        // before InitBuyPanel, which reads the list.
        _offers = ReadOffers().ToList() is [var first, var second, ..] ? [first, second] : [];
        InitBuyPanel();
        UpdateView();
        AttachTimer(1, UpdateView, isLooped: true);
        return base.OnOpen(context);
    }

    protected void UpdateView()
    {
        // The expiry time is read anew on each call, so a purchase shows up by the next tick. With
        // an expiry of 1000, a clock at 999 shows one second left, and at 1000 the buy face
        // returns.
        long left = ExpireTime - ServerClock.Now;
        (PanelTime.Active, PanelBuy.Active) = (left > 0, left <= 0);
        if (left > 0)
            TextTime.Value = TimeFormatUtils.TimeStampFormatNormal(left);
    }

    private void InitBuyPanel()
    {
        // Without a pair of offers the texts keep what the prefab holds, and Purchase ignores the
        // clicks.
        if (_offers is not [var first, var second])
            return;
        Logger.Info(LogTagDef.View, "InitBuyPanel diamond: {0}", first.Diamond);
        Show(first, TextBuy, TextBuyTime, RewardText);
        Show(second, TextBuy2, TextBuyTime2, RewardText2);
    }

    private void Show(TimedOffer offer, UIText price, UIText time, UIText bonus)
    {
        price.Value = GetModule<PayModule>().GetPriceText(offer.PayId, offer.Price);
        time.Value = TimeFormatUtils.TimeStampFormat(offer.Time, LocalizationUtils.GetLocalizedText(TimeFormatId));
        bonus.Value = $"+{offer.Diamond}";
    }

    /// <summary>
    /// The result of the callback tells Choose whether to close the panel, so each false below
    /// leaves it open.
    /// </summary>
    private Task Purchase(int index, Transform bonusIcon) =>
        Choose(async () =>
        {
            if (_offers.ElementAtOrDefault(index) is not { } offer)
                return false;
            // The view may be destroyed while the payment runs. The check after the await keeps
            // the steps below from touching a dead view; it does not undo a purchase that went
            // through.
            if (!await GetModule<PayModule>().Purchase(ShopType, offer.GiftId, ShippingExtraData.ToDefaultUI) || Object == null)
                return false;
            // Starts before OnBought, which may close the panel or hide the face that holds the
            // icon.
            RewardFlight.Start(bonusIcon, ResourceType.Diamond, offer.Diamond);
            return OnBought();
        });
}
