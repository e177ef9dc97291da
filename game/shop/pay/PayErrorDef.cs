namespace Hotfix.Common.Constant;

/// <summary>Why a purchase failed. From 2000 on the store controller's own errors follow.</summary>
public enum PayErrorDef
{
    None = 0,
    Unknown = 1000,
    CreateOrderFailed = 1001,
    PayPlatformSettingError = 1002,
    PurchaseProcessing = 1003,
    PayConfigNotFound = 1004,
    UploadOrderPaidFailed = 1005,
    ServerDataError = 1006,
    ShipFailed = 1007,
    UploadOrderShippedFailed = 1008,
    IAP_Error = 2000,
    IAP_NotInitialized = 2001,
    IAP_NoProduct = 2002,
    IAP_PurchaseProcessing = 2003,
    IAP_ReceiptValidationFailed = 2004,
    IAP_StorePurchaseError = 2005,
}
