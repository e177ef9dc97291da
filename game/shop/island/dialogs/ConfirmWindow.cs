/*
 * Fills one window for three kinds of request and keeps the event that a confirmation will send.
 * An Init method must run first: it stores the event in _purchase and, through Show, the price in
 * _diamonds. A click on the button then dispatches that event if the player can pay, or asks for
 * the recharge panel. The purchase itself is left to whoever handles the event.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>Asks before diamonds are spent on an offer, or on the coins that are missing for one. It reports the answer as an event.</summary>
[Asset("Assets/Bundles/UI/UICommon/Shop/Prefabs/ShopConfirmWindow.prefab")]
public sealed class ConfirmWindow : SubWindow
{
    [Component("PanelBG/ItemName")]
    public UIText ItemName = null!;

    [Component("PanelBG/Well/ItemImage")]
    public UIImage ItemImage = null!;

    [Component("PanelBG/Well/GetNum")]
    public UIText GetNum = null!;

    [Component("PanelBG/PurchaseButton/CostNum")]
    public UIText CostNum = null!;

    private readonly ShopModule _shopModule = GetModule<ShopModule>();
    private int _diamonds;
    private Vector3 _iconPosition;
    /// <summary>
    /// Null until an Init method has run, and the purchase button does nothing while it is.
    /// </summary>
    private (EventIdDef Id, object Context)? _purchase;

    public void InitInfo(ShopItemObj info, Vector3 iconPosition)
    {
        // Stored before the branches, because both put it into their event. An offer with any
        // other cost type leaves the window unfilled.
        _iconPosition = iconPosition;
        if (info.CostType == ShopItemCostType.Diamond)
            DiamondInit(info);
        else if (info.CostType == ShopItemCostType.Coin)
            CoinInit(info);
    }

    public void DiamondInit(ShopItemObj info)
    {
        _purchase = (EventIdDef.ShopItemPurchase, new ShopItemContext(info, _iconPosition));
        Show(info.Path, info.ItemName, info.GetNumOnce, info.CostNum);
    }

    public void CoinInit(ShopItemObj info)
    {
        int diamonds = _shopModule.TransDiamondToCoin(info.CostNum);
        // The event carries this exchange, not the offer the player wanted. If 3 diamonds are
        // needed and DtoCNum is 10, it sells 30 coins for 3 diamonds.
        var exchange = new ShopItemObj(info, diamonds, diamonds * _shopModule.DtoCNum);
        _purchase = (EventIdDef.ShopItemPurchase, new ShopItemContext(exchange, _iconPosition));
        ShowMissingCoins(diamonds);
    }

    /// <summary>
    /// Answers with ManualPurchase instead of ShopItemPurchase, and also records the diamond price
    /// in the item.
    /// </summary>
    public void CoinInit(ManualShopItemObj info)
    {
        _purchase = (EventIdDef.ManualPurchase, (info, true));
        info.DiamondPrice = _shopModule.TransDiamondToCoin(info.Price);
        ShowMissingCoins(info.DiamondPrice);
    }

    [ComponentEvent("PanelBG/PurchaseButton", ViewEventType.ButtonClick)]
    public void OnPurchaseButtonClick()
    {
        if (IsLeaving || _purchase is not var (id, context))
            return;
        // Checked at the click rather than at opening, since the balance may have changed in
        // between.
        if (_shopModule.CouldBuy(ResourceType.Diamond, _diamonds))
            GameEvents.Dispatch(id, context);
        else
            GameEvents.Dispatch(EventIdDef.ShowRechargePanel);
    }

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick()
    {
        GameEvents.Dispatch(EventIdDef.CloseSpecialTipPanel);
        return HideSelf();
    }

    private void ShowMissingCoins(int diamonds) =>
        Show(PathDef.ShopSpriteDir + "ShopGold1-3.png", "ID_SHOPITEM_SOMECOIN", diamonds * _shopModule.DtoCNum, diamonds);

    private void Show(string picture, string nameId, int count, int diamonds)
    {
        ItemImage.Sprite = LoadAsset<Sprite>(picture);
        ItemName.Value = LocalizationUtils.GetLocalizedText(nameId);
        GetNum.Value = $"x{count}";
        // The price is stored and displayed in one step, so the amount checked at the click is the
        // one the player read.
        CostNum.Value = (_diamonds = diamonds).ToString();
    }
}
