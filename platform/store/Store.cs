using System.Text.Json;
using GameEngine;

namespace Platform;

/// <summary>
/// Sells without money. It keeps what was bought like a real store: on disk, until the game has confirmed that the player got it.
/// </summary>
public sealed class Store(IPlayerChoice choice, ProtectedText memory) : IStore
{
    /// <summary>How the game's server knows this store.</summary>
    public const string PayPlatform = "pelmor";

    private readonly List<Product> _products = [];
    private List<Receipt> _pending = [];

    public IReadOnlyList<Product> Products => _products;
    public (int Code, string Text) LastError { get; private set; }

    public Task<bool> Start(IEnumerable<(string Id, ProductKind Kind)> products)
    {
        _pending = Recall();
        _products.Clear();
        foreach (var (id, kind) in products)
            _products.Add(new(id, kind, Title: id));
        ShowPending();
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
            // The game waits for an answer without a limit.
            return Refuse(PurchaseFailure.Unknown, error.Message);
        }
    }

    public void Confirm(string productId)
    {
        if (Find(productId) is { IsPending: true })
            Remember(_pending.FindAll(receipt => receipt.ProductId != productId));
    }

    public Task<bool> Restore() => Task.FromResult(true);

    private PurchaseAnswer Sell(string productId, string accountReference)
    {
        if (Find(productId) is { IsPending: true })
            return RefuseSecond();
        Remember([.. _pending, new(productId, Guid.NewGuid().ToString("N"), accountReference)]);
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

    private void ShowPending()
    {
        for (int i = 0; i < _products.Count; i++)
        {
            var receipt = _pending.Find(receipt => receipt.ProductId == _products[i].Id);
            _products[i] = _products[i] with { TransactionId = receipt?.TransactionId ?? "", Receipt = receipt?.ToString() ?? "" };
        }
    }

    /// <summary>On disk first: what could not be written did not happen.</summary>
    private void Remember(List<Receipt> pending)
    {
        memory.Write(JsonSerializer.Serialize(pending));
        _pending = pending;
        ShowPending();
    }

    private List<Receipt> Recall()
    {
        try
        {
            return memory.Read() is { Length: > 0 } text ? JsonSerializer.Deserialize<List<Receipt>>(text)! : [];
        }
        catch (JsonException error)
        {
            EngineLog.Error($"The pending purchases cannot be read: {error.Message}");
            return [];
        }
    }
}
