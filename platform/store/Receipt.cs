using System.Text.Json;
using System.Text.Json.Nodes;

namespace Platform;

/// <summary>
/// The proof of a purchase. Its text is nested JSON in the Google Play format, because the game accepts only receipt formats that it knows.
/// </summary>
/// <param name="AccountReference">The order id that the game passed with the purchase.</param>
public sealed record Receipt(string ProductId, string TransactionId, string AccountReference)
{
    private const int Purchased = 0,
        Cancelled = 1;

    /// <summary>False for a purchase that is cancelled, refunded or not yet paid.</summary>
    public bool IsPurchased { get; init; } = true;

    public override string ToString()
    {
        var purchase = new JsonObject
        {
            ["orderId"] = TransactionId,
            ["productId"] = ProductId,
            ["purchaseState"] = IsPurchased ? Purchased : Cancelled,
            ["purchaseToken"] = TransactionId,
            ["obfuscatedAccountId"] = AccountReference,
            ["acknowledged"] = false,
        };
        var payload = new JsonObject { ["json"] = purchase.ToJsonString(), ["signature"] = "" };
        return new JsonObject
        {
            ["Store"] = "GooglePlay",
            ["TransactionID"] = TransactionId,
            ["Payload"] = payload.ToJsonString(),
        }.ToJsonString();
    }

    /// <summary>Throws a <see cref="JsonException"/> when the text is no receipt.</summary>
    public static Receipt Read(string text)
    {
        var purchase = Parse(Text(Parse(Text(Parse(text), "Payload")), "json"));
        return new(Text(purchase, "productId"), Text(purchase, "orderId"), Text(purchase, "obfuscatedAccountId"))
        {
            IsPurchased = purchase!["purchaseState"] is JsonValue state && state.TryGetValue(out int value) && value == Purchased,
        };
    }

    private static JsonNode? Parse(string text) => JsonNode.Parse(text);

    private static string Text(JsonNode? parent, string name) =>
        (parent as JsonObject)?[name] is JsonValue value && value.TryGetValue(out string? text)
            ? text
            : throw new JsonException($"The receipt has no {name}.");
}
