/*
 * Draws one pack of the diamond shop and reports a tap on its buy button. OnOpen unpacks the index
 * and pack that RechargeShopPanel passes, has SetTextAndImage fill the cell, then lights one pair
 * of effects. A tap dispatches ClickRecharge with the stored pack; the panel listens for it and
 * starts the payment, so nothing is charged here.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The cell of one pack. Open it with its list index and the pack; the index selects the glow.</summary>
[Asset("Assets/Bundles/UI/UIView/RechargeShop/Prefabs/RechargeShopItem.prefab")]
public sealed class RechargeShopItem : UIItem
{
    [Component("Name")]
    public UIText Name = null!;

    [Component("Icon")]
    public UIImage Icon = null!;

    [Component("Normal/DiamondNum")]
    public UIText DiamondNum = null!;

    [GameObject("ExtraCoin")]
    public SceneObject ExtraCoin = null!;

    [Component("ExtraCoin/CoinNum")]
    public UIText CoinNum = null!;

    [Component("BuyButton/Price")]
    public UIText Price = null!;

    [Component("Tag")]
    public UIImage Tag = null!;

    [Component("Tag/TagText")]
    public UIText TagText = null!;

    [GameObject("EffDiamonds/Effect${range}", 1, 6)]
    public List<SceneObject> EffDiamonds = null!;

    [GameObject("EffDiamondGlows/Glow${range}", 1, 6)]
    public List<SceneObject> EffDiamondGlows = null!;

    private RechargeShopItemObj _pack = null!;

    [ComponentEvent("BuyButton", ViewEventType.ButtonClick)]
    public void OnBuyClick() => GameEvents.Dispatch(EventIdDef.ClickRecharge, _pack);

    public void SetTextAndImage(RechargeShopItemObj pack)
    {
        _pack = pack;
        // RechargeShopPanel reads this transform after a purchase, so a pack that no cell has
        // shown gets no fly effect.
        pack.BtnTransform = Price.Transform;
        Icon.Sprite = LoadAsset<Sprite>(pack.Path);
        Name.Value = LocalizationUtils.GetLocalizedText(pack.NameLocalizeId);
        (DiamondNum.Value, CoinNum.Value) = (pack.Diamonds.ToString(), $"+{pack.Coins}");
        // Coins is 0 when the reward has no coin entry, and the text would then read "+0".
        ExtraCoin.Active = pack.Coins > 0;
        Price.Value = GetModule<PayModule>().GetPriceText(pack.PayId, pack.CostNum);
        Tag.Object.Active = pack.TextLocalizeId.Length > 0;
        if (!Tag.Object.Active)
            return;
        Tag.Sprite = LoadAsset<Sprite>(pack.LabelPath);
        TagText.Value = LocalizationUtils.GetLocalizedText(pack.TextLocalizeId);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        var (index, pack) = ((int, RechargeShopItemObj))context!;
        SetTextAndImage(pack);
        // One counter walks both lists, so they must be equally long. Index 0 lights the first
        // pair, and an index past the end lights none.
        for (int i = 0; i < EffDiamonds.Count; i++)
            EffDiamonds[i].Active = EffDiamondGlows[i].Active = i == index;
        return base.OnOpen(context);
    }
}
