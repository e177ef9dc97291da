using System.Text.Json;
using GameEngine;

namespace Platform;

/// <summary>The test store, which takes no money. Like a real store it keeps each purchase on disk until the game confirms it.</summary>
public sealed class Store(IPlayerChoice choice, ProtectedText storage) : IStore
{
    private readonly List<Product> _products = [];
    private List<Receipt> _pending = [];

    public IReadOnlyList<Product> Products => _products;
    public (int Code, string Text) LastError { get; private set; }

    public Task<bool> Start(IEnumerable<(string Id, ProductKind Kind)> products)
    {
        _pending = LoadPending();
        _products.Clear();
        foreach (var (id, kind) in products)
            _products.Add(new(id, kind, Title: id));
        UpdateProducts();
        return Task.FromResult(true);
    }

    public async Task<PurchaseAnswer> Purchase(string productId, string accountReference)
    {
        if (Find(productId) is not { } product)
            return Refuse(PurchaseFailure.ProductUnavailable, $"There is no product \"{productId}\".");
        try
        {
            return product.IsPending
                ? RefuseSecond()
                : await choice.Buy(product) switch
                {
                    PurchaseChoice.Confirm => Sell(productId, accountReference),
                    PurchaseChoice.Cancel => Refuse(PurchaseFailure.UserCancelled, "The player cancelled."),
                    _ => Refuse(PurchaseFailure.PaymentDeclined, "The payment was declined."),
                };
        }
        catch (Exception error)
        {
            // The game waits without a timeout, so an exception must also become an answer.
            return Refuse(PurchaseFailure.Unknown, error.Message);
        }
    }

    public void Confirm(string productId)
    {
        if (Find(productId) is { IsPending: true })
            SavePending(_pending.FindAll(receipt => receipt.ProductId != productId));
    }

    public IEnumerable<Receipt> ReadReceipt(string text) => Receipt.Read(text) is { IsPurchased: true } receipt ? [receipt] : [];

    public Task<bool> Restore() => Task.FromResult(true);

    private PurchaseAnswer Sell(string productId, string accountReference)
    {
        if (Find(productId) is { IsPending: true })
            return RefuseSecond();
        SavePending([.. _pending, new(productId, Guid.NewGuid().ToString("N"), accountReference)]);
        return new(Find(productId));
    }

    private PurchaseAnswer RefuseSecond() =>
        Refuse(PurchaseFailure.ExistingPurchasePending, "The last purchase of this product is not confirmed yet.");

    private PurchaseAnswer Refuse(PurchaseFailure failure, string text)
    {
        LastError = ((int)failure, text);
        return new(null, failure);
    }

    private Product? Find(string productId) => _products.Find(product => product.Id == productId);

    private void UpdateProducts()
    {
        for (int i = 0; i < _products.Count; i++)
        {
            var receipt = _pending.Find(receipt => receipt.ProductId == _products[i].Id);
            _products[i] = _products[i] with { TransactionId = receipt?.TransactionId ?? "", Receipt = receipt?.ToString() ?? "" };
        }
    }

    /// <summary>Writes to disk first, so that a failed write leaves the state unchanged.</summary>
    private void SavePending(List<Receipt> pending)
    {
        storage.Write(JsonSerializer.Serialize(pending));
        _pending = pending;
        UpdateProducts();
    }

    private List<Receipt> LoadPending()
    {
        try
        {
            return storage.Read() is { Length: > 0 } text ? JsonSerializer.Deserialize<List<Receipt>>(text)! : [];
        }
        catch (JsonException error)
        {
            EngineLog.Error($"The pending purchases cannot be read: {error.Message}");
            return [];
        }
    }
}
