namespace Platform;

/// <summary>Something that can be bought with real money. It has no price of its own here, so the game shows the one of its tables.</summary>
/// <param name="TransactionId">Of a purchase that is not confirmed yet; else empty.</param>
/// <param name="Receipt">Of the same purchase, as JSON.</param>
public sealed record Product(string Id, ProductKind Kind, string Title, string TransactionId = "", string Receipt = "")
{
    public string LocalizedPriceString { get; init; } = "";
    public bool IsAvailable => true;
    public bool IsPending => TransactionId.Length > 0;
}
