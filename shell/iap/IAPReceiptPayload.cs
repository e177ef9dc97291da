using System.Text.Json;

namespace Game.IAP;

/// <summary>The middle layer of a Google Play receipt: the purchase as JSON, and its signature.</summary>
public sealed record IAPReceiptPayload(string? json, string? signature)
{
    /// <inheritdoc cref="IAPReceipt.FromJson"/>
    public static IAPReceiptPayload? FromJson(string? json) =>
        string.IsNullOrEmpty(json) ? null : JsonSerializer.Deserialize<IAPReceiptPayload>(json);
}
