using System.Text.Json;
using GameEngine;

namespace Game.IAP;

/// <summary>
/// Maps store transactions to order ids, from the payment until it is reported to the server. The map is stored on disk to survive a crash.
/// </summary>
public sealed class PurchasesDataStorage(string userFolder)
{
    public const string Key = "PendingPurchasesData";

    private readonly ProtectedText _stored = new(userFolder, Key);
    private Dictionary<string, string> _orderIds = [];

    public void Load() =>
        _orderIds = _stored.Read() is { Length: > 0 } json ? JsonSerializer.Deserialize<Dictionary<string, string>>(json) ?? [] : [];

    /// <summary>Returns false, and keeps the first order id, when the transaction is already stored.</summary>
    public bool AddData(string transactionId, string orderId)
    {
        if (!_orderIds.TryAdd(transactionId, orderId))
            return false;
        Save();
        return true;
    }

    public void RemoveData(string transactionId)
    {
        _orderIds.Remove(transactionId);
        Save();
    }

    public bool TryGetData(string transactionId, out string orderId)
    {
        orderId = _orderIds.GetValueOrDefault(transactionId, "");
        return _orderIds.ContainsKey(transactionId);
    }

    public string Dump() =>
        string.Join('\n', [$"Data count: {_orderIds.Count}", .. _orderIds.Select(pair => $"{pair.Key} - {pair.Value}")]);

    /// <summary>A full disk must not stop a purchase that is paid already.</summary>
    private void Save() => Guard.Run(() => _stored.Write(JsonSerializer.Serialize(_orderIds)));
}
