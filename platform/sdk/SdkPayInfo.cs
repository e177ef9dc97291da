/*
 * Carries one payment request and writes it in two text forms. TazuApi.Pay hands the ToJson form
 * to the plugin, so renaming a property changes what the plugin receives. ToString gives the same
 * kind of data as key=value pairs in an order of its own.
 */
using System.Globalization;
using System.Text.Json;

namespace Tazu;

/// <summary>A payment request for the SDK. The property names and their order are those of its JSON form.</summary>
public sealed class SdkPayInfo
{
    public string? serverId { get; init; }
    public string? serverName { get; init; }
    public string? zoneId { get; init; }
    public string? uid { get; init; }
    public string? roleId { get; init; }
    public string? roleName { get; init; }
    public string? roleLevel { get; init; }
    public string? roleVipLevel { get; init; }
    public string? productId { get; init; }
    public string? productName { get; init; }
    public string? productDesc { get; init; }
    public string? productUnit { get; init; }
    public float productUnitPrice { get; init; }
    public int productQuantity { get; init; }
    public float totalAmount { get; init; }
    public float payAmount { get; init; }
    public string? currencyName { get; init; }
    public string? partyName { get; init; }
    public string? virtualCurrencyBalance { get; init; }
    public string? customInfo { get; init; }
    public string? gameTradeNo { get; init; }
    public string? orderId { get; init; }
    public string? gameCallBackURL { get; init; }
    public string? additionalParams { get; init; }
    public string? transaction_id { get; init; }
    public string? pay_type { get; init; }

    /// <summary>
    /// The default options also write properties that were not set, as null or 0, so the keys are
    /// the same for each request. A price that is NaN or infinite throws, because JSON has no
    /// number for it.
    /// </summary>
    public string ToJson() => JsonSerializer.Serialize(this);

    /// <summary>
    /// The joined parts count as one interpolated string, so the invariant culture applies to all
    /// of them: a price of 4.99 keeps its point on a device whose language writes 4,99. A null
    /// property leaves its key with nothing after the equals sign.
    /// </summary>
    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"uid={uid}&productId={productId}&productName={productName}&productDesc={productDesc}"
                + $"&productUnit={productUnit}&productUnitPrice={productUnitPrice}&productQuantity={productQuantity}&totalAmount={totalAmount}"
                + $"&payAmount={payAmount}&currencyName={currencyName}&roleId={roleId}&roleName={roleName}"
                + $"&roleLevel={roleLevel}&roleVipLevel={roleVipLevel}&serverId={serverId}&zoneId={zoneId}"
                + $"&partyName={partyName}&virtualCurrencyBalance={virtualCurrencyBalance}&customInfo={customInfo}&gameTradeNo={gameTradeNo}"
                + $"&orderId={orderId}&gameCallBackURL={gameCallBackURL}&additionalParams={additionalParams}&transaction_id={transaction_id}"
                + $"&pay_type={pay_type}"
        );
}
