/*
 * Wraps the store's asynchronous operations in calls that return at once and flags that callers
 * poll. OnCreate opens the log file, loads the saved order ids and starts the store; before that
 * succeeds, no purchase, confirmation or restore reaches the store. Purchase hands over to Buy,
 * which leaves the outcome in _lastPurchaseResult. A pending purchase is found through
 * GetPendingPurchases and finished by ConfirmPendingPurchase. The saved order ids are separate
 * from this: the controller changes them only when a caller adds or removes one.
 */
using System.Globalization;
using Game.Constant;
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;
using Platform;

namespace Game.IAP;

/// <inheritdoc cref="IIAPController"/>
public sealed class IAPController(IStore store) : BaseObject<IReadOnlyList<(string Id, ProductKind Kind)>>, IIAPController
{
    private readonly PurchasesDataStorage _storage = new(GameLoop.Current.Services.UserFolder);
    private bool _isInitialized;
    private bool _purchaseInProgress;
    private bool _isRestoreCompleted;
    private PurchaseResult? _lastPurchaseResult;
    private LogToFile? _logToFile;
    /// <summary>
    /// Stays set after OnDestroy, so GetLogFilePath still names the last log.
    /// </summary>
    private string _logPath = "";

    public bool IsInitialized() => _isInitialized;

    public bool IsPurchaseDone() => !_purchaseInProgress;

    public bool IsRestoreDone() => _isRestoreCompleted;

    public PurchaseResult? GetLastPurchaseResult() => _lastPurchaseResult;

    public IReadOnlyList<Product> GetAllProducts() => _isInitialized ? store.Products : [];

    public string GetLogFilePath() => _logPath;

    public IAPError Purchase(string productId, string payload)
    {
        if (_purchaseInProgress)
        {
            Log("Please wait, purchase in progress");
            return IAPError.PurchaseProcessing;
        }
        var error = CheckProduct(productId);
        // Buy runs up to its first await before Purchase returns, so the progress flag is already
        // set when the caller starts to poll. None therefore means that the purchase was started,
        // not that it was paid.
        if (error == IAPError.None)
            Buy(productId, payload).Forget();
        return error;
    }

    public IAPError ConfirmPendingPurchase(string productId)
    {
        var error = CheckProduct(productId);
        if (error != IAPError.None)
            return error;
        Log("Confirm pending purchase: " + productId);
        store.Confirm(productId);
        return IAPError.None;
    }

    public void Restore()
    {
        // Without a started store IsRestoreDone does not change, so check IsInitialized before
        // waiting for it.
        if (_isInitialized)
            RestoreTransactions().Forget();
        else
            LogWarning("Cannot restore, iap controller hasn't initialized.");
    }

    public List<IAPPurchaseData> GetPendingPurchases()
    {
        Log("GetPendingPurchases");
        var pending = new List<IAPPurchaseData>();
        foreach (var product in GetAllProducts().Where(product => product.IsPending && product.Receipt.Length > 0))
        {
            Log($"GetPendingPurchases Product {product.TransactionId}, {IAPReceipt.Redact(product.Receipt)}");
            try
            {
                // Adds one entry for each purchase read from the receipt, with the same product
                // and receipt: a receipt with two purchases gives two equal entries.
                pending.AddRange(store.ReadReceipt(product.Receipt).Select(_ => new IAPPurchaseData(product, product.Receipt)));
            }
            catch (Exception error)
            {
                // A receipt that cannot be read is only logged, so that the loop still reaches the
                // other products.
                LogError(error.Message);
            }
        }
        return pending;
    }

    public void AddPurchaseData(string orderId, string transactionId)
    {
        Log($"AddPurchaseData {orderId} {transactionId}");
        // When the transaction is already stored, its first order id stays and the call only
        // warns.
        if (!_storage.AddData(transactionId, orderId))
            LogWarning($"AddPurchaseData AddData failed {orderId} {transactionId}");
    }

    public void RemovePurchaseData(string transactionId)
    {
        Log("RemovePurchaseData " + transactionId);
        _storage.RemoveData(transactionId);
    }

    public bool TryGetPurchaseData(string transactionId, out string orderId)
    {
        // For an unknown transaction orderId is an empty string, not null.
        bool isFound = _storage.TryGetData(transactionId, out orderId);
        Log($"TryGetPurchaseData {transactionId}, {isFound}, {orderId}");
        return isFound;
    }

    /// <summary>
    /// The message is passed as an argument and not as the format, so braces in it, as in JSON, are
    /// not taken for placeholders.
    /// </summary>
    public void Log(string message) => Logger.Info(LogTagDef.IAP, "{0}", ToFile(message));

    public void LogWarning(string message) => Logger.Warning(LogTagDef.IAP, "{0}", ToFile(message));

    public void LogError(string message) => Logger.Error(LogTagDef.IAP, "{0}", ToFile(message));

    protected override void OnCreate(IReadOnlyList<(string Id, ProductKind Kind)> products)
    {
        // The time is written with hyphens because Windows does not allow colons in file names.
        string name = string.Create(CultureInfo.InvariantCulture, $"{GameLoop.Current.Clock.Now:yyyy-M-d_HH-mm-ss}.log");
        _logPath = PathUtils.Combine(PathUtils.PersistentDataPath, "logs", "iap", name);
        _logToFile = new();
        // The log file is created before the storage is loaded, so that the dump below is written
        // to it as well.
        _logToFile.Create(_logPath);
        _storage.Load();
        Log("Dump PurchasesDataStorage:\n" + _storage.Dump());
        StartStore(products).Forget();
    }

    /// <summary>
    /// The progress flag is not reset here; a running Buy clears it once the store has answered.
    /// </summary>
    protected override void OnDestroy()
    {
        (_isInitialized, _isRestoreCompleted, _lastPurchaseResult) = (false, false, null);
        _logToFile?.Destroy();
        _logToFile = null;
    }

    /// <summary>A store that does not start is not tried again in this run.</summary>
    private async Task StartStore(IReadOnlyList<(string Id, ProductKind Kind)> products)
    {
        _isInitialized = await store.Start(products);
        if (!_isInitialized)
        {
            OnInitializeFailed(store.LastError.Code, store.LastError.Text);
            return;
        }
        Log("IAP Initialize succeed.");
        Log(string.Join('\n', ["All products definition:", .. store.Products.Select(Describe)]));
    }

    /// <summary>
    /// A message from the store is logged as plain information. Without one, the code selects an
    /// error text: 1 with an empty message logs "No products available for purchase!".
    /// </summary>
    private void OnInitializeFailed(int reason, string message)
    {
        if (message.Length > 0)
        {
            Log($"IAP Initialize failed, error: {reason}, message: {message}");
            return;
        }
        Log("Billing failed to initialize!");
        LogError(
            reason switch
            {
                0 => "Billing disabled!",
                1 => "No products available for purchase!",
                _ => "Is your App correctly uploaded on the relevant publisher console?",
            }
        );
    }

    /// <summary>
    /// The index comes from Select and starts at 0.
    /// </summary>
    private static string Describe(Product product, int index) =>
        $"""
            {index})
            - id: {product.Id}
            - type: {product.Kind}
            - availableToPurchase: {product.IsAvailable}
            - localizedTitle: {product.Title}
            - localizedPriceString: {product.LocalizedPriceString}
            - transactionID: {product.TransactionId}
            - receipt: {IAPReceipt.Redact(product.Receipt)}
            """;

    /// <summary>
    /// Shared by purchase and confirmation. The start is checked first, so a store that is not
    /// ready gives NotInitialized and not NoProduct.
    /// </summary>
    private IAPError CheckProduct(string productId)
    {
        if (!_isInitialized)
        {
            Log("Purchasing is not initialized");
            return IAPError.NotInitialized;
        }
        if (store.Products.Any(product => product.Id == productId))
            return IAPError.None;
        LogError("No product has id " + productId);
        return IAPError.NoProduct;
    }

    private async Task Buy(string productId, string payload)
    {
        _purchaseInProgress = true;
        var answer = await store.Purchase(productId, payload);
        // The result is stored before the flag is cleared, so a caller that sees the purchase done
        // also finds its result.
        _lastPurchaseResult = answer.Bought is { } product ? OnPurchased(product) : OnPurchaseFailed(productId, answer.Failure);
        _purchaseInProgress = false;
    }

    private PurchaseResult OnPurchased(Product product)
    {
        Log(
            $"Purchase completed:\n- Id: {product.Id}\n- Transaction ID: {product.TransactionId}\n- Receipt: {IAPReceipt.Redact(product.Receipt)}"
        );
        return new(Completed: true) { TransactionID = product.TransactionId, Receipt = product.Receipt };
    }

    private PurchaseResult OnPurchaseFailed(string productId, PurchaseFailure reason)
    {
        // The answer holds only the general reason; the store's own code and text have to be read
        // from LastError.
        var (code, text) = store.LastError;
        LogWarning(
            $"Purchase failed:\n- Id: {productId}\n- Reason: {reason}\n- Store specific error code: {code}\n- Purchase failure description message: {text}"
        );
        return new(Completed: false)
        {
            FailureError = IAPError.StorePurchaseError,
            FailureReason = reason,
            StoreSpecificPurchaseErrorCode = code,
        };
    }

    private async Task RestoreTransactions()
    {
        // Clears the result of an earlier restore before the first await, so that polling does not
        // end at once on the old value.
        _isRestoreCompleted = false;
        bool isRestored = await store.Restore();
        // Done means that the store has answered, even if it restored nothing; whether it
        // succeeded goes only to the log.
        _isRestoreCompleted = true;
        Log("Transactions restored." + isRestored);
    }

    /// <summary>
    /// Returns the message unchanged, so that the log methods can write it to both places in one
    /// expression. Without an open file, as after OnDestroy, only the main log receives it.
    /// </summary>
    private string ToFile(string message)
    {
        _logToFile?.AppendText(string.Create(CultureInfo.InvariantCulture, $"[{GameLoop.Current.Clock.Now.DateTime:u}] {message}"));
        return message;
    }
}
