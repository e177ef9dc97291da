/*
 * Draws one offer of the island shop and turns taps into events; the charge itself happens in
 * ShopModule.Purchase. OnOpen stores the offer, draws it through SetInfo and registers the receive
 * button with the guide, and OnClose removes it again. When ShopItemStateChange names the offer,
 * SetInfo draws it anew from the same object. ResetEffect and SetActivityState are separate calls
 * that read the stored offer, so they belong after the opening.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The cell of one <see cref="ShopItemObj"/>. It tells its panel by events what the player wants.</summary>
[Asset("Assets/Bundles/UI/UIView/Shop/Prefabs/ShopItem.prefab")]
public sealed class ShopItem : UIItem
{
    private static readonly Vector2 _coinItemPos = new(0, 60),
        _otherItemPos = new(0, 76);

    [Component("Picture/ItemImage")]
    public UIImage ItemImage = null!;

    [Component("ItemName")]
    public UIText ItemName = null!;

    [GameObject("NormalContent")]
    public SceneObject NormalContent = null!;

    [Component("NormalContent/GetNum")]
    public UIText GetNum = null!;

    [Component("NormalContent/LeftNum")]
    public UIText LeftNum = null!;

    [GameObject("CoinContent")]
    public SceneObject CoinContent = null!;

    [Component("CoinContent/CoinNum")]
    public UIText CoinNum = null!;

    [GameObject("PurchaseButton")]
    public SceneObject PurchaseButton = null!;

    [Component("PurchaseButton/CostIcon")]
    public UIImage CostIcon = null!;

    [Component("PurchaseButton/CostNum")]
    public UIText CostNum = null!;

    [GameObject("ReceiveButton")]
    public SceneObject ReceiveButton = null!;

    [GameObject("Cover")]
    public SceneObject Cover = null!;

    [GameObject("SoldOut")]
    public SceneObject SoldOut = null!;

    [GameObject("Lock")]
    public SceneObject Lock = null!;

    [Component("LockDesc")]
    public UIText LockDesc = null!;

    [Component("PowerIcon")]
    public UIImage PowerIcon = null!;

    [GameObject("Effect")]
    public SceneObject Effect = null!;

    [GameObject("Glows/Glow${range}", 1, 6)]
    public List<SceneObject> Glows = null!;

    [GameObject("Effects/Effect${range}", 1, 6)]
    public List<SceneObject> Effects = null!;

    private ShopItemObj? _offer;

    /// <summary>
    /// Built at the moment of the tap, so the fly effect starts where the picture is then, even
    /// after scrolling.
    /// </summary>
    private ShopItemContext PurchaseRequest => new(_offer!, ItemImage.Transform.Position);
    private string GuideElement => GuideId.ShopItemButton + _offer!.ShopId;

    [ComponentEvent("TipButton", ViewEventType.ButtonClick)]
    public void OnTipClick() => GameEvents.Dispatch(EventIdDef.ShowTipInfo, _offer);

    /// <summary>
    /// Skips the confirmation: the button shows only while IsGiftWaiting holds, which requires a
    /// price below 1.
    /// </summary>
    [ComponentEvent("ReceiveButton", ViewEventType.ButtonClick)]
    public void OnReceiveClick() => GameEvents.Dispatch(EventIdDef.ShopItemPurchase, PurchaseRequest);

    /// <summary>Spending diamonds always needs a confirmation, also when they replace missing coins.</summary>
    [ComponentEvent("PurchaseButton", ViewEventType.ButtonClick)]
    public void Purchase()
    {
        var type = ShopModule.GetResourceTypeByShopCostType(_offer!.CostType);
        // With a price of 100 and 80 held, gold leads to the confirm window, where diamonds can
        // fill the gap, but tickets lead only to the notice. With 100 held, both are bought at
        // once. A cost type that maps to None is never affordable and also ends in the notice.
        bool isAffordable = GetModule<ShopModule>().CouldBuy(type, _offer.CostNum);
        if (type == ResourceType.Diamond || type == ResourceType.Gold && !isAffordable)
            GameEvents.Dispatch(EventIdDef.ShowConfirmWindow, PurchaseRequest);
        else if (isAffordable)
            GameEvents.Dispatch(EventIdDef.ShopItemPurchase, PurchaseRequest);
        else
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_200120");
    }

    [Event(EventIdDef.ShopItemStateChange)]
    public void OnStateChange(IEvent e)
    {
        // The event carries the ids of all changed offers, so cells with other ids ignore it.
        if (e.TryGetContext<List<int>>(out var ids) && ids.Contains(_offer!.ShopId))
            SetInfo(_offer);
    }

    /// <summary>Bigger heaps of coins shine more.</summary>
    public void ResetEffect(int index)
    {
        bool isCoin = _offer!.ShopPageType == ShopType.Coin;
        Effect.Active = !isCoin && _offer.StateType == ShopItemStateType.Normal;
        // Glows and Effects share the counter and must be equally long. Off the coin page every
        // pair is switched off, whatever the index.
        for (int i = 0; i < Glows.Count; i++)
            Glows[i].Active = Effects[i].Active = isCoin && i == index;
    }

    /// <summary>During a shop activity, shows the icon of the offer's bonus energy.</summary>
    public void SetActivityState(bool isOpen)
    {
        // The pattern also fails for a null offer, so the icon stays hidden before the first
        // opening and _offer can be used below.
        PowerIcon.Object.Active = isOpen && _offer is { Energy: > 0, StateType: ShopItemStateType.Normal };
        // The picture number rises with each 10 energy and stops at 3: 5 gives 1, 10 gives 2, 20
        // gives 3, and 45 would give 5 but is capped.
        if (PowerIcon.Object.Active)
            PowerIcon.Sprite = LoadAsset<Sprite>($"{PathDef.UICommonDir}PhysicalstoreIcon{Math.Min(3, _offer!.Energy / 10 + 1)}.png");
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // The field is assigned inside the call because GuideElement, used next, builds its key
        // from the offer's id.
        SetInfo(_offer = (ShopItemObj)context!);
        GetModule<GuideModule>().RegisterElement(GuideElement, ReceiveButton.Transform);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        // Without an offer nothing was registered, and building the key would fail on the null
        // field.
        if (_offer != null)
            GetModule<GuideModule>().UnRegisterElement(GuideElement);
        return base.OnClose();
    }

    private void SetInfo(ShopItemObj offer)
    {
        // CommodityType is also Coin for random goods that are not drawn yet, so they get the coin
        // layout too, unlike in ResetEffect, which goes by the page.
        bool isCoin = offer.CommodityType == ShopItemType.Coin,
            isOnSale = offer.StateType == ShopItemStateType.Normal;
        ItemImage.Sprite = LoadAsset<Sprite>(offer.Path);
        ItemImage.Object.Rect!.AnchoredPosition = isCoin ? _coinItemPos : _otherItemPos;
        ItemName.Value = LocalizationUtils.GetLocalizedText(offer.ItemName);
        (CoinContent.Active, NormalContent.Active) = (isCoin, !isCoin && isOnSale);
        // The texts are filled even when their block is hidden, so no value of an earlier offer
        // can remain in them.
        CoinNum.Value = offer.GetNumOnce.ToString();
        GetNum.Value = $"x{offer.GetNumOnce}";
        LeftNum.Value = LocalizationUtils.GetLocalizedText("ID_SHOPITEM_LEFTNUM", offer.LeftNum);
        (ReceiveButton.Active, PurchaseButton.Active) = (offer.IsGiftWaiting, isOnSale && !offer.IsGiftWaiting);
        CostIcon.Sprite = LoadAsset<Sprite>(
            PathDef.UICommonDir + ResourceDef.ResourceIcons[ShopModule.GetResourceTypeByShopCostType(offer.CostType)]
        );
        CostNum.Value = offer.CostNum.ToString();
        // The cover lies over both locked and sold-out offers; the two marks below tell which case
        // it is.
        Cover.Active = !isOnSale;
        SoldOut.Active = offer.StateType == ShopItemStateType.NumLocked;
        bool isLocked = offer.StateType == ShopItemStateType.AreaLocked;
        Lock.Active = LockDesc.Object.Active = isLocked;
        // The lock description takes the place of the name, so exactly one of them is active.
        ItemName.Object.Active = !isLocked;
        LockDesc.Value = offer.GetLockText();
    }
}
