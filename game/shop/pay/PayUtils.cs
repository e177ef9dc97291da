using System.Text.Json;
using Clientproto;
using Game.IAP;
using Hotfix.Game.Modules;
using Platform;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Common.Utils;

/// <summary>Helpers for real-money purchases. Each shop type has an offer table, in which offers are found by gift id.</summary>
public static class PayUtils
{
    private const int StoreErrors = (int)PayErrorDef.IAP_Error;

    /// <summary>The receipt of an App Store payment. The property names are the keys of its JSON form.</summary>
    public sealed record AppStoreOrderData(string orderId, string transactionId, string receipt);

    /// <summary>Returns the configured payment platform, or the in-house one when none is configured.</summary>
    public static string GetPayPlatformId() =>
        GameApp.Instance().GetGameConfig().payPlatformId is { Length: > 0 } id ? id : PlatformIdDef.Internal;

    /// <summary>Checks that the configured platform works on the desktop; the message says why not.</summary>
    public static (bool Fits, string Message) ValidatePlatform(string platformId) =>
        platformId == PlatformIdDef.Internal
            ? (true, "")
            : (
                false,
                $"You must set platformId to '{PlatformIdDef.Internal}' in GameConfig in order to enable IAP ability in editor mode."
            );

    /// <summary>
    /// Fills in the offer of a request that has its shop type and gift id. Without a row in the offer table the offer stays empty.
    /// </summary>
    public static void FulfillPayContext(C2S_PayBuy request)
    {
        request.Pt = GetPayPlatformId();
        request.AppId = GameApp.Instance().GetGameConfig().appId;
        switch ((EmShopType)request.ShopType)
        {
            case EmShopType.Diamond when Row<PayConf_DiamondShop_Record>(request.GoodsId) is { } row:
                request.BuyDiamond = new()
                {
                    GiftId = row.GiftId,
                    Reward = row.Reward,
                    Price = row.Price,
                    PayId = row.PayId,
                };
                break;
            case EmShopType.Worker when Row<PayConf_Artisan_Record>(request.GoodsId) is { } row:
                request.BuyWorker = new()
                {
                    GiftId = row.GiftId,
                    Number = row.Number,
                    Time = row.Time,
                    Price = row.Price,
                    PayId = row.PayId,
                };
                break;
            case EmShopType.Gift when Row<PayConf_Gift_Record>(request.GoodsId) is { } row:
                request.BuyGift = new()
                {
                    GiftId = row.GiftId,
                    Types_ = row.Types_,
                    Trigger = row.Trigger,
                    TriggerConditions = row.TriggerConditions,
                    Reward = row.Reward,
                    Price = row.Price,
                    PayId = row.PayId,
                    SceneId = row.SceneId,
                };
                break;
            case EmShopType.Island when Row<PayConf_Islands_Record>(request.GoodsId) is { } row:
                request.BuyIsland = new()
                {
                    GiftId = row.GiftId,
                    Price = row.Price,
                    PayId = row.PayId,
                    AreaId = row.AreaId,
                    SceneId = row.SceneId,
                };
                break;
            case EmShopType.Daily when Row<PayConf_DailyGift_Record>(request.GoodsId) is { } row:
                request.BuyDailyGift = new()
                {
                    GiftId = row.GiftId,
                    Reward = row.Reward,
                    LimitTime = row.Time,
                    Level = row.Level,
                    Price = row.Price,
                    PayId = row.PayId,
                };
                break;
            case EmShopType.CommGift when Row<PayConf_CommGift_Record>(request.GoodsId) is { } row:
                request.BuyCommGift = new()
                {
                    GiftId = row.GiftId,
                    PayId = row.PayId,
                    Price = row.Price,
                    Reward = row.Reward,
                };
                break;
            case EmShopType.NoAds when Row<PayConf_NOADS_Record>(request.GoodsId) is { } row:
                request.BuyNoAds = new()
                {
                    GiftId = row.GiftId,
                    Time = row.Time,
                    Price = row.Price,
                    PayId = row.PayId,
                    Diamond = row.Diamond,
                };
                break;
            case not (>= EmShopType.Diamond and <= EmShopType.NoAds):
                ReportUnknown(request.ShopType);
                break;
        }
    }

    /// <summary>Fills in the proof of payment that the server checks.</summary>
    public static void FulfillOrderData(C2S_PayPayed data, PayModule.OrderContext order, string platformId) =>
        data.OrderData = platformId switch
        {
            PlatformIdDef.Internal => $"{order.OrderId}|{order.TransactionID}|{order.ProductId}",
            PlatformIdDef.Google => order.Receipt,
            PlatformIdDef.AppStore => JsonSerializer.Serialize(new AppStoreOrderData(order.OrderId, order.TransactionID, order.Receipt)),
            _ => throw new IndexOutOfRangeException("Unhandled platformId: " + platformId),
        };

    /// <summary>Returns 0 for a request without an offer.</summary>
    public static int GetPayId(C2S_PayBuy request) =>
        (EmShopType)request.ShopType switch
        {
            EmShopType.Diamond => request.BuyDiamond?.PayId,
            EmShopType.Worker => request.BuyWorker?.PayId,
            EmShopType.Gift => request.BuyGift?.PayId,
            EmShopType.Island => request.BuyIsland?.PayId,
            EmShopType.Daily => request.BuyDailyGift?.PayId,
            EmShopType.CommGift => request.BuyCommGift?.PayId,
            EmShopType.NoAds => request.BuyNoAds?.PayId,
            _ => ReportUnknown(request.ShopType),
        } ?? 0;

    public static string GetProductId(C2S_PayBuy request) => GetProductId(GetPayId(request));

    /// <summary>Returns 0 for an unknown offer.</summary>
    public static int GetPayId(EmShopType shopType, int giftId) =>
        shopType switch
        {
            EmShopType.Diamond => Row<PayConf_DiamondShop_Record>(giftId)?.PayId ?? 0,
            EmShopType.Worker => Row<PayConf_Artisan_Record>(giftId)?.PayId ?? 0,
            EmShopType.Gift => Row<PayConf_Gift_Record>(giftId)?.PayId ?? 0,
            EmShopType.Island => Row<PayConf_Islands_Record>(giftId)?.PayId ?? 0,
            EmShopType.Daily => Row<PayConf_DailyGift_Record>(giftId)?.PayId ?? 0,
            EmShopType.CommGift => Row<PayConf_CommGift_Record>(giftId)?.PayId ?? 0,
            EmShopType.NoAds => Row<PayConf_NOADS_Record>(giftId)?.PayId ?? 0,
            _ => ReportUnknown(shopType),
        };

    /// <summary>Returns the store's product id, or an empty text for an unknown pay id.</summary>
    public static string GetProductId(int payId) =>
        GameTables.Reader.TryGetRecord<PayConf_Pay_Record>("PayId", payId, out var row) ? row.ProductId : "";

    /// <summary>Whether a purchase can be shipped on this island. If not, it waits until the player is on its island.</summary>
    public static bool CanOrderProcessInScene(EmShopType shopType, int giftId, int sceneId) =>
        shopType switch
        {
            EmShopType.Worker => Row<PayConf_Artisan_Record>(giftId) is { } offer && WorksOn(offer.SceneId) == sceneId,
            EmShopType.Gift => Row<PayConf_Gift_Record>(giftId)?.SceneId == sceneId,
            EmShopType.Island => Row<PayConf_Islands_Record>(giftId)?.SceneId == sceneId,
            EmShopType.Daily => Row<PayConf_DailyGift_Record>(giftId)?.GiftScene == sceneId,
            EmShopType.CommGift => Row<PayConf_CommGift_Record>(giftId)?.SceneId == sceneId,
            EmShopType.Diamond or EmShopType.NoAds => true,
            _ => ReportUnknown(shopType) == 0,
        };

    public static (PayErrorDef Error, string Message) GetErrorTuple(PayErrorDef error) => (error, GetErrorMessage(error));

    /// <summary>Converts an error of the store controller. The store's reason is used only for StorePurchaseError.</summary>
    public static (PayErrorDef Error, string Message) GetErrorTuple(IAPError error, PurchaseFailure storeError)
    {
        var code = (PayErrorDef)(StoreErrors + (int)error);
        if (error != IAPError.StorePurchaseError)
            return GetErrorTuple(code);
        return storeError == PurchaseFailure.UserCancelled
            ? (code, LocalizationUtils.GetLocalizedText("ID_PAY_USER_CANCELED"))
            : (code, LocalizationUtils.GetLocalizedText(PayDef.ToErrorMessageLocalizedId(code), storeError));
    }

    public static string GetErrorMessage(PayErrorDef error) => LocalizationUtils.GetLocalizedText(PayDef.ToErrorMessageLocalizedId(error));

    /// <summary>A worker who was paid for just before a festival's island closed comes to the main one.</summary>
    private static int WorksOn(int sceneId) =>
        SceneDef.IsActivityScene(sceneId) && HotfixApp.GetModule<ActivityModule>().GetActivityIslandInfo() == null
            ? SceneDef.MainSceneId
            : sceneId;

    private static T? Row<T>(int giftId)
        where T : class => GameTables.Reader.GetRecord<T>("GiftId", giftId);

    /// <param name="shopType">Requests hold a number, which is logged as such.</param>
    private static int ReportUnknown(object shopType)
    {
        Logger.Error(LogTagDef.IAP, "Unhandled PayShopType: {0}", shopType);
        return 0;
    }
}
