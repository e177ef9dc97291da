using Hotfix.Game.Modules;

namespace Hotfix.Common.Constant;

public static class PayDef
{
    /// <summary>The shipping processors, one for each shop type.</summary>
    public static readonly IReadOnlyList<Type> ShippingProcessors =
    [
        typeof(POSPDiamondShop),
        typeof(POSPGiftShop),
        typeof(POSPWorkerShop),
        typeof(POSPBuyLand),
        typeof(POSPDailyGiftShop),
        typeof(POSPGrowFund),
        typeof(POSPNoAdsShop),
    ];

    /// <summary>Returns the id of the text that explains the error to the player.</summary>
    public static string ToErrorMessageLocalizedId(PayErrorDef error) =>
        error switch
        {
            PayErrorDef.Unknown => "ID_PAY_UNKNOWN_ERROR",
            PayErrorDef.CreateOrderFailed => "ID_PAY_CREATE_ORDER_FAILED",
            PayErrorDef.PayPlatformSettingError => "ID_PAY_PLATFORM_SETTING_ERROR",
            PayErrorDef.PurchaseProcessing => "ID_PAY_PURCHASE_PROCESSING",
            PayErrorDef.PayConfigNotFound => "ID_PAY_CONFIG_NOT_FOUND",
            PayErrorDef.UploadOrderPaidFailed => "ID_PAY_UPLOAD_ORDER_PAID_FAILED",
            PayErrorDef.ServerDataError => "ID_PAY_SERVER_DATA_ERROR",
            PayErrorDef.ShipFailed => "ID_PAY_SHIP_FAILED",
            PayErrorDef.UploadOrderShippedFailed => "ID_PAY_UPLOAD_ORDER_SHIPPED_FAILED",
            PayErrorDef.IAP_Error => "ID_PAY_IAP_ERROR",
            PayErrorDef.IAP_NotInitialized => "ID_PAY_IAP_SDK_NOT_INITIALIZED",
            PayErrorDef.IAP_NoProduct => "ID_PAY_IAP_NO_PRODUCT",
            PayErrorDef.IAP_PurchaseProcessing => "ID_PAY_IAP_PURCHASE_PROCESSING",
            PayErrorDef.IAP_ReceiptValidationFailed => "ID_PAY_IAP_RECEIPT_VALIDATION_FAILED",
            PayErrorDef.IAP_StorePurchaseError => "ID_PAY_STORE_PURCHASE_ERROR",
            _ => throw new ArgumentOutOfRangeException(nameof(error), error, null),
        };
}
