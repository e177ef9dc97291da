namespace Hotfix.Game.Modules;

/// <summary>
/// Counts the items that are opened with a video. The goods inside one may drop the next such item, but only after a cooldown and only
/// while no other is on the board.
/// </summary>
public sealed class AdGoodsModule : ModuleBase
{
    /// <summary>The counters, keyed by the goods id that the video item turns into.</summary>
    private readonly Dictionary<int, AdGoodsInfo> _boxToAdGoods = [];
    private readonly Dictionary<int, AdGoodsInfo> _adGoodsInfos = [];

    public static int AdGoodsCountdown => FunctionUtils.GetIntValue(FunctionIdDef.AdGoodsCountdown);

    private static bool IsOn => FunctionUtils.GetIntValue(FunctionIdDef.AdGetGoodsOpen) != 0;

    /// <summary>
    /// Whether this item may drop its automatic reward now. The item remembers its own video, because the counters end with the session.
    /// </summary>
    public bool CheckAdGoods(GoodsEntity item) =>
        IsOn
        && ServerClock.Now >= item.GetLongProperty(GoodsPropertyType.StartWorkerTime) + AdGoodsCountdown
        && (
            !_boxToAdGoods.TryGetValue(item.GoodsId, out var info)
            || info.Count == 0 && ServerClock.Now >= info.ReceiveStamp + AdGoodsCountdown
        );

    /// <summary>Whether the item's automatic reward is still to come.</summary>
    public bool IsRefilling(GoodsEntity item) => IsOn && !item.GetBooleanProperty(GoodsPropertyType.AutoDropped) && !CheckAdGoods(item);

    /// <summary>Called for every item that is created.</summary>
    public void CollectAdGoodsInfo(GoodsEntity item)
    {
        if (item.GoodsType != GoodsTypeDef.Advertise || !IsOn)
            return;
        _adGoodsInfos.TryAdd(item.GoodsId, new(item.GoodsId));
        var info = _boxToAdGoods[item.GetIntProperty(GoodsPropertyType.NextId)] = _adGoodsInfos[item.GoodsId];
        info.Count++;
    }

    /// <summary>Called when a video item is opened or expires.</summary>
    public void DecAdGoodsInfo(GoodsEntity item)
    {
        if (_adGoodsInfos.TryGetValue(item.GoodsId, out var info))
            (info.Count, info.ReceiveStamp) = (Math.Max(0, info.Count - 1), ServerClock.Now);
    }
}
