using Platform;

namespace Game.IAP;

/// <summary>How a purchase in the store ended: with a transaction and its receipt, or with a reason.</summary>
public sealed record PurchaseResult(bool Completed)
{
    public string Receipt { get; init; } = "";
    public string TransactionID { get; init; } = "";
    public PurchaseFailure FailureReason { get; init; }
    public IAPError FailureError { get; init; }
    public int StoreSpecificPurchaseErrorCode { get; init; }
}
