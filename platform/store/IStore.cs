namespace Platform;

/// <summary>Sells products for real money.</summary>
public interface IStore
{
    /// <summary>The products in the order passed to <see cref="Start"/>. One with an unconfirmed purchase carries its receipt.</summary>
    IReadOnlyList<Product> Products { get; }

    /// <summary>The code and log text of the last failure.</summary>
    (int Code, string Text) LastError { get; }

    Task<bool> Start(IEnumerable<(string Id, ProductKind Kind)> products);

    /// <summary>Always completes, however long the player takes. A purchase stays pending, also over restarts, until it is confirmed.</summary>
    /// <param name="accountReference">Is returned in the receipt; the game passes its order id.</param>
    Task<PurchaseAnswer> Purchase(string productId, string accountReference);

    /// <summary>Ends the product's pending purchase, once the game has taken responsibility for it.</summary>
    void Confirm(string productId);

    /// <summary>The paid purchases in a receipt. Each store has its own format, and throws when it cannot read one.</summary>
    IEnumerable<Receipt> ReadReceipt(string text);

    Task<bool> Restore();
}
