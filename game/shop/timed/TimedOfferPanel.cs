using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Ostrel.UI;
using EmShopType = Clientproto.EmShopType;

namespace Hotfix.Game.UI.Shop;

/// <summary>Sells something for a shorter or a longer time and, while that runs, shows how long it still lasts.</summary>
public abstract class TimedOfferPanel : ShopWindow
{
    private const string Buy = "SafeArea/PanelBG/PanelBuy",
        Time = "SafeArea/PanelBG/PanelTime";

    private static readonly string[] _suffixes = ["", "2"];

    [GameObject(Buy)]
    public SceneObject PanelBuy = null!;

    [GameObject(Time)]
    public SceneObject PanelTime = null!;

    [Component(Time + "/ImageTime/TextTime")]
    public UIText TextTime = null!;

    private List<TimedOffer> _offers = [];

    protected abstract EmShopType ShopType { get; }

    /// <summary>The id of the pattern in which an offer's time is written.</summary>
    protected abstract string TimeFormatId { get; }

    /// <summary>When what was bought ends; in the past when nothing runs.</summary>
    protected abstract long ExpireTime { get; }

    [ComponentEvent(Buy + "/ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnBtnBuyClick() => Purchase(0);

    [ComponentEvent(Buy + "/ButtonBuy2", ViewEventType.ButtonClick)]
    public Task OnBtnBuyClick2() => Purchase(1);

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent(Time + "/ButtonOk", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    /// <summary>The first two are sold; with fewer, none is.</summary>
    protected abstract List<TimedOffer> ReadOffers();

    /// <summary>True closes the panel.</summary>
    protected abstract bool OnBought();

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        _offers = ReadOffers() is [var first, var second, ..] ? [first, second] : [];
        InitBuyPanel();
        UpdateView();
        AttachTimer(1, UpdateView, isLooped: true);
        return base.OnOpen(context);
    }

    protected void UpdateView()
    {
        long left = ExpireTime - ServerClock.Now;
        (PanelTime.Active, PanelBuy.Active) = (left > 0, left <= 0);
        if (left > 0)
            TextTime.Value = TimeFormatUtils.TimeStampFormatNormal(left);
    }

    private void InitBuyPanel()
    {
        foreach (var (offer, suffix) in _offers.Zip(_suffixes))
        {
            Text($"ButtonBuy{suffix}/TextContent").Value = GetModule<PayModule>().GetPriceText(offer.PayId, offer.Price);
            Text($"ButtonBuy{suffix}/Text").Value = TimeFormatUtils.TimeStampFormat(
                offer.Time,
                LocalizationUtils.GetLocalizedText(TimeFormatId)
            );
            Text($"Reward{suffix}/Text").Value = $"+{offer.Diamond}";
        }

        UIText Text(string path) => PanelBuy.Find(path)!.GetComponent<UIText>()!;
    }

    private Task Purchase(int index) =>
        Choose(async () =>
        {
            if (index >= _offers.Count)
                return false;
            var bonus = new UIPlayEffectEventContext(PanelBuy.Find($"Reward{_suffixes[index]}/Image")!.Transform, 0)
            {
                ResourcesContexts = { new(ResourceType.Diamond, _offers[index].Diamond) },
            };
            if (!await GetModule<PayModule>().Purchase(ShopType, _offers[index].GiftId, ShippingExtraData.ToDefaultUI) || Object == null)
                return false;
            GameEvents.Dispatch(EventIdDef.UIPlayEffect, bonus);
            return OnBought();
        });
}
