/*
 * Holds purchase counts by shop type and gift id: login fills them, IncPurchasedCount raises them
 * in memory, and Save writes them out.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>How often each gift was bought, by shop type.</summary>
public sealed class PayRecordModule : ModuleBase, ISavesState
{
    private Dictionary<int, PayRecord> _records = [];

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        // Cloned so that later increments do not change the login message.
        if (e.TryGetContext<S2C_Login>(out var login))
            _records = login.Records.ToDictionary(pair => pair.Key, pair => pair.Value.Clone());
    }

    public int GetPurchasedCount(int shopType, int giftId) => _records.GetValueOrDefault(shopType)?.Buys.GetValueOrDefault(giftId) ?? 0;

    public void IncPurchasedCount(int shopType, int giftId)
    {
        _records.TryAdd(shopType, new());
        // The record exists by now, and a gift without an entry counts as 0, so its first purchase
        // stores 1.
        _records[shopType].Buys[giftId] = GetPurchasedCount(shopType, giftId) + 1;
    }

    public void FillRecords(IDictionary<int, PayRecord> map)
    {
        foreach (var (shopType, record) in _records)
            map[shopType] = record.Clone();
    }

    public void Save(SetData state) => FillRecords(state.Records);
}
