/*
 * Draws one offer as buyable, sold out or locked, and sends its purchase. OnOpen decides the state
 * once and tests sold out before locked, so exactly one of the three groups is visible. The lock
 * comes from a table row for the current scene and the offer's type, when that row demands an area
 * that is not activated. The buy button only dispatches events; the purchase itself is made by
 * whoever handles them.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using XlsxConvert.Auto.SpiritConf;

namespace Hotfix.Game.UI.Shop;

/// <summary>Energy for gold.</summary>
[Asset("Assets/Bundles/UI/UIView/ManualShop/Prefabs/ManualShopContents/SecondGiftContent.prefab")]
public class SecondGiftItem : UIItem
{
    [GameObject("Normal")]
    public SceneObject Normal = null!;

    [Component("Normal/Name")]
    public UIText Name = null!;

    [Component("Normal/GetNum")]
    public UIText GetNum = null!;

    [GameObject("Normal/BuyButton")]
    public SceneObject BuyButton = null!;

    [Component("Normal/BuyButton/CostNum")]
    public UIText CostNum = null!;

    [GameObject("SoldOut")]
    public SceneObject SoldOut = null!;

    [Component("SoldOut/SoldOutName")]
    public UIText SoldOutName = null!;

    [GameObject("Lock")]
    public SceneObject Lock = null!;

    [Component("Lock/LockText")]
    public UIText LockText = null!;

    protected ManualShopItemObj Offer { get; private set; } = null!;

    [ComponentEvent("Normal/BuyButton", ViewEventType.ButtonClick)]
    public void OnBuyClick()
    {
        // Only the Gift type is checked against the purse here. At a price of 100, a player with
        // 80 gold gets the confirm window, and one with 100 goes straight to the purchase. Other
        // types are sent on whatever the gold.
        if (Offer.Type == ManualShopItemType.Gift && Purse.Count(ResourceType.Gold) < Offer.Price)
            GameEvents.Dispatch(EventIdDef.ShowConfirmWindow, Offer);
        else
            GameEvents.Dispatch(EventIdDef.ManualPurchase, (Offer, false));
    }

    protected override Task<bool> OnOpen(object? context)
    {
        Offer = (ManualShopItemObj)context!;
        // The offer is a shared object, so this lets other holders of it find the button on
        // screen.
        Offer.BtnTransform = BuyButton.Transform;
        Name.Value = SoldOutName.Value = LocalizationUtils.GetLocalizedText(Offer.NameLocalizeId);
        (GetNum.Value, CostNum.Value) = (Offer.Action.ToString(), Offer.Price.ToString());
        SoldOut.Active = Offer.StateType == ManualShopItemStateType.OverLocked;
        // Sold out wins over locked: the area is not even looked up, which keeps Lock off.
        string? area = SoldOut.Active ? null : FindMissingArea();
        Lock.Active = area != null;
        LockText.Value = LocalizationUtils.GetLocalizedText("ID_SHOPITEM_AREALOCK", area);
        Normal.Active = !SoldOut.Active && !Lock.Active;
        return base.OnOpen(context);
    }

    /// <summary>The name of the area that the offer waits for; null when it waits for none.</summary>
    private string? FindMissingArea()
    {
        int sceneId = GetModule<SceneModule>().CurrentSceneId;
        // The row's Number is compared with the numeric value of the offer type, so the enum's
        // values must match the table. The first match counts; without one the offer is not
        // locked.
        var row = GameTables.All<SpiritConf_Name_Record>().FirstOrDefault(row => row.Scene == sceneId && row.Number == (int)Offer.Type);
        return
            row?.UnLockCondition == (int)UnlockBuyCondition.Area
            && GetModule<AreaModule>().GetArea(row.ConditionValue) is not { State: AreaState.Activated }
            ? ShopItemObj.GetAreaName(row.ConditionValue)
            : null;
    }
}
