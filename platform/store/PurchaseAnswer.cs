namespace Platform;

/// <summary>Either the product as it was bought, or why it was not.</summary>
public readonly record struct PurchaseAnswer(Product? Bought, PurchaseFailure Failure = PurchaseFailure.Unknown);
