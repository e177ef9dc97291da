namespace Platform;

/// <summary>A product sold for real money. The test store gives it no price, so the game shows the price from its tables.</summary>
/// <param name="TransactionId">The id of the product's unconfirmed purchase; empty without one.</param>
/// <param name="Receipt">The receipt of that purchase, as JSON.</param>
public sealed record Product(string Id, ProductKind Kind, string Title, string TransactionId = "", string Receipt = "")
{
    public string LocalizedPriceString { get; init; } = "";
    public bool IsAvailable => true;
    public bool IsPending => TransactionId.Length > 0;
}
