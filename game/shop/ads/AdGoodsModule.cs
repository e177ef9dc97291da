namespace Hotfix.Game.Modules;

/// <summary>
/// Counts the items that are opened with a video. What one of them turns into may bring the next one along, but only after a pause, and never a
/// second.
/// </summary>
public sealed class AdGoodsModule : ModuleBase
{
    /// <summary>From the goods that a video item holds to the item.</summary>
    private readonly Dictionary<int, AdGoodsInfo> _boxToAdGoods = [];
    private readonly Dictionary<int, AdGoodsInfo> _adGoodsInfos = [];

    public static int AdGoodsCountdown => FunctionUtils.GetIntValue(FunctionIdDef.AdGoodsCountdown);

    private static bool IsOn => FunctionUtils.GetIntValue(FunctionIdDef.AdGetGoodsOpen) != 0;

    /// <summary>Whether this item may spill what it brings along.</summary>
    public bool CheckAdGoods(GoodsEntity item) =>
        IsOn
        && (
            !_boxToAdGoods.TryGetValue(item.GoodsId, out var info)
            || info.Count == 0 && ServerClock.Now >= info.ReceiveStamp + AdGoodsCountdown
        );

    /// <summary>Hears of every item that is made.</summary>
    public void CollectAdGoodsInfo(GoodsEntity item)
    {
        if (item.GoodsType != GoodsTypeDef.Advertise || !IsOn)
            return;
        _adGoodsInfos.TryAdd(item.GoodsId, new(item.GoodsId));
        var info = _boxToAdGoods[item.GetIntProperty(GoodsPropertyType.NextId)] = _adGoodsInfos[item.GoodsId];
        info.Count++;
    }

    /// <summary>A video item was opened, or its time is up.</summary>
    public void DecAdGoodsInfo(GoodsEntity item)
    {
        if (_adGoodsInfos.TryGetValue(item.GoodsId, out var info))
            (info.Count, info.ReceiveStamp) = (Math.Max(0, info.Count - 1), ServerClock.Now);
    }
}
