namespace Hotfix.Game.Modules;

/// <summary>A shop is restocked at fixed intervals, sooner for a video, or at once for diamonds.</summary>
public sealed partial class ShopModule
{
    private int _timer;

    /// <summary>Seconds from one restock to the next.</summary>
    public static int RefreshCountdown => FunctionUtils.GetIntValue(FunctionIdDef.ShopRefreshTime);

    /// <summary>The price of a restock in diamonds.</summary>
    public int RefreshCost => FunctionUtils.GetIntValue(FunctionIdDef.ShopRefreshDiamondCost);

    /// <summary>The time of the last restock, by id of each island loaded in this run.</summary>
    public OrderedDictionary<int, long> LastRefreshTimeDic { get; } = [];

    /// <summary>The next restock of the island on screen.</summary>
    public long EndRefreshTime => LastRefreshTimeDic.GetValueOrDefault(CurrentSceneId) + RefreshCountdown;

    public bool CouldRefresh() => CouldBuy(ResourceType.Diamond, RefreshCost);

    /// <summary>
    /// Restocks a shop; false when a paid restock is unaffordable. Paying restarts the interval. The random goods of another island are
    /// drawn when the player arrives there.
    /// </summary>
    public bool RefreshShop(bool isPay, int sceneId = CurrentScene)
    {
        sceneId = sceneId == CurrentScene ? CurrentSceneId : sceneId;
        if (isPay && !Purse.TryPay(ResourceType.Diamond, RefreshCost))
            return false;
        if (isPay)
            LastRefreshTimeDic[sceneId] = ServerClock.Now;
        bool isHere = sceneId == CurrentSceneId;
        foreach (var offer in OffersOf(sceneId))
        {
            offer.BuyTimes = 0;
            if (offer is { IsAreaOpen: true, Refresh: > 0 })
                offer.RewardItem = 0;
        }
        GetModule<PlayerActionReportModule>()
            .AddActionRecord(
                new PARShopRefresh
                {
                    ShopRefreshTime = LastRefreshTimeDic[sceneId],
                    IsPay = isPay,
                    ResourceChange = isPay ? new() { SubResources = { [(int)ResourceType.Diamond] = RefreshCost } } : null,
                }
            );
        if (isHere)
            CheckUnlock(sceneId);
        else
            GameEvents.Dispatch(EventIdDef.ShopInfoChange);
        return true;
    }

    /// <summary>The next restock of the island on screen comes so many seconds sooner.</summary>
    public void RefreshAddSpeed(int seconds)
    {
        if (LastRefreshTimeDic.TryGetValue(CurrentSceneId, out long last))
            LastRefreshTimeDic[CurrentSceneId] = ServerClock.Past(last) - seconds;
    }

    private void ReStartTimer()
    {
        RemoveTimer(_timer);
        int interval = RefreshCountdown;
        _timer = LoopCall(1, () => OnTick(interval));
    }

    /// <summary>Restocks once however many intervals have passed, and keeps the restock times at whole intervals.</summary>
    private void OnTick(int interval)
    {
        for (int i = 0; i < LastRefreshTimeDic.Count; i++)
        {
            var (sceneId, last) = LastRefreshTimeDic.GetAt(i);
            long passed = ServerClock.Now - last;
            if (passed < interval)
                continue;
            LastRefreshTimeDic.SetAt(i, last + passed - passed % interval);
            RefreshShop(isPay: false, sceneId);
            if (sceneId == CurrentSceneId)
                GameEvents.Dispatch(EventIdDef.RefreshShopTimeEnd);
        }
    }
}
