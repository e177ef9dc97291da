using System.Text.Json;

namespace Game.IAP;

/// <summary>The purchase inside a Google Play receipt. The names are those of its JSON.</summary>
public sealed record GooglePlayReceiptEx
{
    private const int Cancelled = 1;

    public string orderId { get; init; } = "";
    public string productId { get; init; } = "";
    public string purchaseToken { get; init; } = "";
    public int purchaseState { get; init; } = Cancelled;

    /// <summary>The game's order, as it was given at the purchase.</summary>
    public string obfuscatedAccountId { get; init; } = "";
    public bool acknowledged { get; init; }

    /// <inheritdoc cref="IAPReceipt.FromJson"/>
    public static GooglePlayReceiptEx? FromJson(string? json) =>
        string.IsNullOrEmpty(json) ? null : JsonSerializer.Deserialize<GooglePlayReceiptEx>(json);
}
