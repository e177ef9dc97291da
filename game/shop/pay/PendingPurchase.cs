using System.Text.Json;
using Game.IAP;
using Platform;

namespace Hotfix.Game.Modules;

/// <summary>The order data read from a purchase that is still pending in the store.</summary>
/// <param name="OrderId">Empty when the order cannot be determined.</param>
/// <param name="IsOwn">The order belongs to the player who is logged in.</param>
/// <param name="IsConfirmed">The purchase is already confirmed in the store.</param>
public sealed record PendingPurchase(Product Product, string OrderId, bool IsOwn, bool IsConfirmed)
{
    private static IIAPController Store => GameApp.Instance().GetIAPController();

    public static PendingPurchase Read(IAPPurchaseData purchase, string uid)
    {
        var (orderId, isConfirmed) = PayUtils.GetPayPlatformId() switch
        {
            PlatformIdDef.Google => ReadReceipt(purchase) is { } google ? (google.obfuscatedAccountId, google.acknowledged) : ("", true),
            PlatformIdDef.AppStore => (FindStoredOrderId(purchase), false),
            // The receipt knows the order also when the game ended before it could note the transaction.
            PlatformIdDef.Internal => (
                ReadReceipt(purchase)?.obfuscatedAccountId is { Length: > 0 } id ? id : FindStoredOrderId(purchase),
                false
            ),
            _ => ("", true),
        };
        return new(purchase.Product, orderId, orderId.Length > 0 && orderId.Split('_')[0] == uid, isConfirmed);
    }

    public override string ToString() => $"PurchaseData {Product.Id}, {OrderId}, {IsOwn}, {IsConfirmed}";

    private static string FindStoredOrderId(IAPPurchaseData purchase) =>
        Store.TryGetPurchaseData(purchase.Product.TransactionId, out string orderId) ? orderId : "";

    /// <summary>Null when one of the receipt's three JSON layers is missing or unreadable.</summary>
    private static GooglePlayReceiptEx? ReadReceipt(IAPPurchaseData purchase)
    {
        var receipt = Parse(purchase.Receipt, IAPReceipt.FromJson, "Receipt data empty", "Parse receipt failed");
        var payload =
            receipt == null
                ? null
                : Parse(receipt.Payload, IAPReceiptPayload.FromJson, "Receipt payload empty", "Parse receipt payload failed");
        var google =
            payload == null
                ? null
                : Parse(payload.json, GooglePlayReceiptEx.FromJson, "Payload json data empty, receipt", "Parse google receipt failed");
        if (google is { obfuscatedAccountId: "" })
            Warn("ObfuscatedAccountId empty");
        return google;

        T? Parse<T>(string? json, Func<string?, T?> fromJson, string whenEmpty, string whenUnreadable)
            where T : class
        {
            try
            {
                if (fromJson(json) is { } layer)
                    return layer;
                Warn(whenEmpty);
            }
            catch (JsonException)
            {
                Warn(whenUnreadable);
            }
            return null;
        }

        void Warn(string what) => Store.LogWarning($"{what}: {purchase.Product.Id}");
    }
}
