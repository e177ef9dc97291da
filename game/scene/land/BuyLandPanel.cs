using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.BuyLand;

/// <summary>Sells a piece of land for money or for diamonds, as the tables decide. Open it with the <see cref="LandContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/BuyLandGift/Prefabs/BuyLandPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class BuyLandPanel : ChoicePanel
{
    [Component("SafeArea/LandGift/TextGiftName")]
    public UIText TextTitle = null!;

    [Component("SafeArea/LandGift/ButtonBuy/TextPrice")]
    public UIText TextPrice = null!;

    [Component("SafeArea/LandGift/ButtonBuy_Coin/TextPrice")]
    public UIText TextPriceCoin = null!;

    /// <summary>The sea of Murmur Isle, over that of the other islands.</summary>
    [GameObject("SafeArea/LandGift/NightWater")]
    public SceneObject NightWater = null!;

    [GameObject("SafeArea/LandGift/ButtonBuy")]
    public SceneObject ButtonBuyMoney = null!;

    [GameObject("SafeArea/LandGift/ButtonBuy_Coin")]
    public SceneObject ButtonBuyCoin = null!;

    [Component("SafeArea/ImageLand")]
    public UIImage ImageIcon = null!;

    /// <summary>The first thing that lies on the land.</summary>
    [Component("SafeArea/ButtonCastle/Chest")]
    public UIImage Chest = null!;

    private readonly PayModule _payModule = GetModule<PayModule>();
    private readonly BuyLandModule _landModule = GetModule<BuyLandModule>();
    private LandContext _landContext = null!;
    private LandRewardPanel? _rewards;

    /// <summary>The land itself is granted when the order is shipped.</summary>
    [ComponentEvent("SafeArea/LandGift/ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnButtonBuyClick() =>
        Choose(async () =>
            _landContext.IsBuy() || await _payModule.Purchase(Clientproto.EmShopType.Island, _landContext.GiftId, ShippingExtraData.Default)
        );

    [ComponentEvent("SafeArea/LandGift/ButtonBuy_Coin", ViewEventType.ButtonClick)]
    public Task OnButtonBuyCoinClick() => Choose(() => Task.FromResult(_landContext.IsBuy() || BuyWithDiamonds()));

    [ComponentEvent("SafeArea/ButtonCastle", ViewEventType.ButtonClick)]
    public async Task OnButtonCastleClick()
    {
        if (_rewards == null)
            _rewards = await CreateSubView<LandRewardPanel>(Transform, _landContext);
    }

    [ComponentEvent("SafeArea/LandGift/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonRecycle() => ClosePanel();

    /// <summary>Grants land that was paid for with diamonds.</summary>
    public bool ShippingBuyLand(int giftId)
    {
        bool isGranted = _landModule.ChangeLandStateByGiftId(giftId, isBuy: true);
        if (!isGranted)
            Logger.Error(LogTagDef.View, "PosPBuyLand get landContext fail!");
        return isGranted;
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // Only land that the module offers is sold, so a price is never taken for nothing.
        if (context is not LandContext land || _landModule.GetLandByGiftId(land.GiftId) != land)
        {
            Logger.Error(LogTagDef.View, "BuyLandPanel invalid context!");
            return Task.FromResult(false);
        }
        _landContext = land;
        InitUI();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _rewards?.Recycle();
        return base.OnClose();
    }

    private void InitUI()
    {
        bool isMoneyBuy = FunctionUtils.GetTruncatedValue(FunctionIdDef.IslandBuyUseMoney) == 1;
        (ButtonBuyMoney.Active, ButtonBuyCoin.Active) = (isMoneyBuy, !isMoneyBuy);
        if (isMoneyBuy)
            TextPrice.Value = _payModule.GetPriceText(_landContext.PayId, _landContext.Price, "${0:N2}");
        else
            TextPriceCoin.Value = $"{_landContext.Diamond}";
        TextTitle.Value = LocalizationUtils.GetLocalizedText(_landContext.Name);
        NightWater.Active = _landContext.SceneId == SceneDef.MysterySceneId;
        ImageIcon.Sprite = LoadAsset<Sprite>(PathDef.BuyLandSpriteDir + _landContext.Icon);
        if (_landContext.GetRewards() is [var first, ..])
            Chest.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(first.GoodsId));
    }

    private bool BuyWithDiamonds()
    {
        if (Purse.TryPay(ResourceType.Diamond, _landContext.Diamond))
            return ShippingBuyLand(_landContext.GiftId);
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_200096");
        return false;
    }
}
