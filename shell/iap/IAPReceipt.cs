using System.Text.Json;

namespace Game.IAP;

/// <summary>The outer layer of a receipt, the same for all stores. <see cref="Payload"/> is JSON again.</summary>
public sealed record IAPReceipt(string? Store, string? TransactionID, string? Payload)
{
    /// <summary>Null for no text; throws a <see cref="JsonException"/> for one that is no JSON.</summary>
    public static IAPReceipt? FromJson(string? json) => string.IsNullOrEmpty(json) ? null : JsonSerializer.Deserialize<IAPReceipt>(json);

    /// <summary>What the logs say in place of a receipt, which is a proof of payment.</summary>
    public static string Redact(string? receipt) => $"({receipt?.Length ?? 0} characters)";
}
