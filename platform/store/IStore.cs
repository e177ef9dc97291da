namespace Platform;

/// <summary>Sells products for real money.</summary>
public interface IStore
{
    /// <summary>In the order in which they were given; those with a purchase that still waits to be confirmed carry its receipt.</summary>
    IReadOnlyList<Product> Products { get; }

    /// <summary>Of the last failure: its number and a text for the log.</summary>
    (int Code, string Text) LastError { get; }

    Task<bool> Start(IEnumerable<(string Id, ProductKind Kind)> products);

    /// <summary>
    /// Always answers, however long the player thinks. What was bought is offered again at every start until it is confirmed.
    /// </summary>
    /// <param name="accountReference">Comes back in the receipt; the game gives its order.</param>
    Task<PurchaseAnswer> Purchase(string productId, string accountReference);

    /// <summary>The game has given the player what he bought.</summary>
    void Confirm(string productId);

    Task<bool> Restore();
}
