using Platform;

namespace Game.IAP;

/// <summary>The game's only way to the store. It knows nothing of offers and rewards. Callers start something and ask each frame whether it is done.</summary>
public interface IIAPController
{
    /// <summary>One at a time. What was bought stays pending in the store, also over restarts, until it is confirmed.</summary>
    /// <param name="payload">The game's order; it comes back in the receipt.</param>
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

    /// <summary>Into the log of purchases and the main log.</summary>
    void Log(string message);
    void LogWarning(string message);
    void LogError(string message);
    string GetLogFilePath();
}
