using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>The materials that an order still lacks, to buy or, when they are cheap, to get for a video. Open it with the order's id.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/OrderTipsPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class OrderTipsPanel : ChoicePanel
{
    private const string Buttons = "SafeArea/ImageBG/PanelButtons/";

    [SubView("SafeArea/ImageBG/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<ItemIcon> MaterialContent = null!;

    [Component(Buttons + "ButtonBuy/Image")]
    public UIImage ImageIcon = null!;

    [Component(Buttons + "ButtonBuy/TextNumber")]
    public UIText TextNumber = null!;

    [GameObject(Buttons + "ButtonAdvance")]
    public SceneObject ButtonAdvance = null!;

    [SubView(Buttons + "ButtonAdvance/Image")]
    public VideoIcon ButtonAdvanceImage = null!;

    private readonly MaterialModule _materialModule = GetModule<MaterialModule>();
    private int _orderId;
    private List<OrderMaterial> _orderMaterials = [];
    private Func<Task>? _action;

    /// <summary>The highest price in diamonds that a video may replace.</summary>
    private static int AdAddMatrial => FunctionUtils.GetIntValue(FunctionIdDef.AdAddMatrial);

    private int Diamonds => _materialModule.CalcTotalDiamond(_orderMaterials);
    private PriceTag Price => field ??= new(TextNumber, ImageIcon, LoadAsset<Sprite>);

    /// <summary>The action runs when the materials are in the pantry and the panel has closed.</summary>
    public void SetBuyMaterialAction(Func<Task> action) => _action = action;

    [ComponentEvent("SafeArea/ImageBG/ImageCloseBg/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => Choose(() => Task.FromResult(true));

    [ComponentEvent(Buttons + "ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnBtnBuyClick() => Obtain(Buy);

    [ComponentEvent(Buttons + "ButtonAdvance", ViewEventType.ButtonClick)]
    public Task OnBtnAdClick() => Obtain(WatchVideo);

    /// <summary>A new level may raise what a dish takes.</summary>
    [Event(EventIdDef.SceneLevelChange)]
    public Task OnLevelChange(IEvent e) => Refresh();

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is not int orderId || orderId < 0)
            return false;
        _orderId = orderId;
        MaterialContent.SetItemEnabledAction(OnItemEnabled);
        return await base.OnOpen(context) && await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        _orderMaterials = GetModule<OrderModule>().GetLackingMaterial(_orderId);
        ButtonAdvance.Active = Diamonds <= AdAddMatrial && AdvertisingUtils.CanShowAdvertising(AdvertisingType.MaterialAd);
        MaterialContent.ItemCount = _orderMaterials.Count;
        MaterialContent.ForceRebuildItems(false);
        Price.Show(TimePrice.OfDiamonds(Diamonds));
        return base.OnRefresh(context);
    }

    private Task OnItemEnabled(ItemIcon icon, int index) =>
        icon.Open(ItemIconContext.FromConfig(ItemIconType.Goods, _orderMaterials[index].GoodsId, _orderMaterials[index].GoodsNumber));

    private async Task Obtain(Func<Task<bool>> obtain)
    {
        bool isObtained = false;
        await Choose(async () => isObtained = await obtain());
        if (isObtained && _action != null)
            await _action();
    }

    private async Task<bool> Buy()
    {
        var price = TimePrice.OfDiamonds(Diamonds);
        if (!Price.Covers(price))
            return false;
        if (_materialModule.BuyMaterial(_orderMaterials))
            return true;
        await price.OfferMore(GetDestroyCancellationToken());
        return false;
    }

    private async Task<bool> WatchVideo()
    {
        if (!await HotfixApp.Instance().GetAdManager().Watch(AdvertisingType.MaterialAd, GetDestroyCancellationToken()))
            return false;
        _materialModule.AddMaterials(_orderMaterials);
        return true;
    }
}
