using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>Energy for a video.</summary>
[Asset("Assets/Bundles/UI/UIView/ManualShop/Prefabs/ManualShopContents/AdvertiseContent.prefab")]
public sealed class AdvertiseItem : UIItem
{
    [Component("PowerNum")]
    public UIText PowerNum = null!;

    [Component("BuyButton")]
    public Transform BuyButton = null!;

    [SubView("BuyButton/CostIcon")]
    public VideoIcon CostIcon = null!;

    private ManualShopItemObj _offer = null!;

    /// <summary>The list may be rebuilt during the video, so nothing of this view is touched afterwards.</summary>
    [ComponentEvent("BuyButton", ViewEventType.ButtonClick)]
    public async Task OnBuyClick()
    {
        if (
            !await HotfixApp
                .Instance()
                .GetAdManager()
                .Watch(GetModule<ManualShopModule>().GetAdvertisingType(), GetDestroyCancellationToken())
        )
            return;
        GameEvents.Dispatch(EventIdDef.PlayAdFinish);
        GameEvents.Dispatch(EventIdDef.ManualPurchase, (_offer, false));
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _offer = (ManualShopItemObj)context!;
        _offer.BtnTransform = BuyButton;
        PowerNum.Value = _offer.Action.ToString();
        return base.OnOpen(context);
    }
}
