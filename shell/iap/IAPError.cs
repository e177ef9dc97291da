namespace Game.IAP;

/// <summary>Why the store controller refused. The game adds 2000 to get its own error.</summary>
public enum IAPError
{
    None = 0,
    NotInitialized = 1,
    NoProduct = 2,
    PurchaseProcessing = 3,
    ReceiptValidationFailed = 4,
    StorePurchaseError = 5,
}
