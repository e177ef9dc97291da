using Platform;

namespace Game.IAP;

/// <summary>
/// The game's only access to the store. It knows nothing of offers and rewards. Callers start an operation and poll each frame until it is
/// done.
/// </summary>
public interface IIAPController
{
    /// <summary>Starts a purchase; only one runs at a time. It stays pending in the store, also over restarts, until it is confirmed.</summary>
    /// <param name="payload">The order id, which is returned in the receipt.</param>
    IAPError Purchase(string productId, string payload);

    IAPError ConfirmPendingPurchase(string productId);
    void Restore();
    bool IsInitialized();
    bool IsPurchaseDone();
    bool IsRestoreDone();

    /// <summary>Null before the first purchase has ended.</summary>
    PurchaseResult? GetLastPurchaseResult();
    List<IAPPurchaseData> GetPendingPurchases();

    /// <summary>Empty until the store has started.</summary>
    IReadOnlyList<Product> GetAllProducts();

    void AddPurchaseData(string orderId, string transactionId);
    void RemovePurchaseData(string transactionId);
    bool TryGetPurchaseData(string transactionId, out string orderId);

    /// <summary>Writes to both the purchase log and the main log.</summary>
    void Log(string message);
    void LogWarning(string message);
    void LogError(string message);
    string GetLogFilePath();
}
