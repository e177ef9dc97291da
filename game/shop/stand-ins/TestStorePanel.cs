/*
 * Shows the name, picture and price of the order that PayModule has in the store, and turns the
 * buttons into a yes or no. PanelChoice opens it with a Product and reads IsAccepted once it has
 * closed. The product only has to be present: what is shown comes from the order's shop type, gift
 * id and pay id, so OrderInStore must be set before the panel opens.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using Platform;
using XlsxConvert.Auto.PayConf;
using EmShopType = Clientproto.EmShopType;

namespace Hotfix.Game.UI.Shop;

/// <summary>Asks whether to buy a <see cref="Product"/> in the store that takes no money.</summary>
[Asset("Assets/Bundles/UI/UIView/StandIns/Prefabs/TestStorePanel.prefab")]
[UIView(UILevel.Loading)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class TestStorePanel : QuestionPanel
{
    private const string Icons = "Assets/Bundles/UI/UICommon/Icons/";

    [Component("PanelBG/Product/Icon")]
    public UIImage Icon = null!;

    [Component("PanelBG/Product/TextName")]
    public UIText Name = null!;

    [Component("PanelBG/Product/TextPrice")]
    public UIText Price = null!;

    [ComponentEvent("PanelBG/ButtonBuy", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIConfirm)]
    public Task OnBuy() => Answer(true);

    /// <summary>
    /// Both buttons count as a no, which PanelChoice returns as PurchaseChoice.Cancel.
    /// </summary>
    [ComponentEvent("PanelBG/ButtonCancel", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCancel() => Answer(false);

    protected override Task<bool> OnOpen(object? context)
    {
        var payments = GetModule<PayModule>();
        // Without a product or an order there is nothing to ask, so this returns false before any
        // control is touched.
        if (context is not Product || payments.OrderInStore is not { } order)
            return Task.FromResult(false);
        var (name, icon) = Describe(order.ShopType, order.GiftId);
        Name.Value = name;
        Icon.Sprite = LoadAsset<Sprite>(icon);
        // The order's pay id must have a row in the pay table, whose Money goes into the price
        // text.
        Price.Value = payments.GetPriceText(order.PayId, GameTables.Reader.GetRecord<PayConf_Pay_Record>("PayId", order.PayId)!.Money);
        return base.OnOpen(context);
    }

    /// <summary>Names the offer rather than the store product, which several offers share and which has an English name only.</summary>
    private static (string Name, string Icon) Describe(EmShopType shopType, int giftId)
    {
        // Only the matching arm runs, so a gift id is looked up in its own shop's table alone.
        // CommGift falls to the last arm, which needs no row.
        return shopType switch
        {
            EmShopType.Diamond => (
                Text(Row<PayConf_DiamondShop_Record>().Name),
                "Assets/Bundles/UI/UIView/RechargeShop/Textures/" + Row<PayConf_DiamondShop_Record>().Icon
            ),
            EmShopType.Worker => (
                WithDays("ID_UI_WORKER_TITLE", Row<PayConf_Artisan_Record>().Time, "ID_WORKER_BUY_TIME"),
                Icons + "worker.png"
            ),
            EmShopType.NoAds => (
                WithDays("ID_NOADS_TITLE", Row<PayConf_NOADS_Record>().Time, "ID_NOADS_BUY_TIME"),
                Icons + "no-videos.png"
            ),
            EmShopType.Gift => (Text(Row<PayConf_Gift_Record>().Name), Icons + "gift.png"),
            EmShopType.Daily => (Text(Row<PayConf_DailyGift_Record>().Name), Icons + "gift-of-the-day.png"),
            EmShopType.Island => (Text(Row<PayConf_Islands_Record>().Name), Icons + "land.png"),
            _ => (Text("ID_PAY_ITEM_FUND"), Icons + "sprout.png"),
        };

        // The type argument picks the table; giftId comes from the enclosing method and must have
        // a row there.
        T Row<T>()
            where T : class => GameTables.Reader.GetRecord<T>("GiftId", giftId)!;
    }

    private static string Text(string id) => LocalizationUtils.GetLocalizedText(id);

    private static string WithDays(string nameId, int seconds, string patternId) =>
        $"{Text(nameId)}\n{TimeFormatUtils.TimeStampFormat(seconds, Text(patternId))}";
}
