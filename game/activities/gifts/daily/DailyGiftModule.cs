using System.Numerics;
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Packs that come back every day, a set for each island. Their times are kept on this device only.</summary>
public sealed partial class DailyGiftModule : ModuleBase
{
    private const string ShowTimeKey = "ShowTime";
    private const int DefaultStrategy = 1;
    private const int DefaultGiftInterval = 10800;
    private const float TimerInterval = 1;

    private readonly Dictionary<int, SceneDailyGift> _data = [];

    /// <summary>The player's offer group, which the server assigns at login.</summary>
    private int _giftStrategy = DefaultStrategy;

    /// <summary>The least time in seconds between two automatic openings of the window.</summary>
    private long _giftInterval = DefaultGiftInterval;
    private int _timerHandle;

    /// <summary>Seconds between two sets.</summary>
    public static int DailyGiftInterval => FunctionUtils.GetIntValue(FunctionIdDef.DailyGiftInterval);

    /// <summary>The pack whose purchase is in progress, or 0.</summary>
    public int GiftIdBeingPurchased { get; private set; }

    private SceneDailyGift? Current => _data.GetValueOrDefault(GetModule<SceneModule>().CurrentSceneId);

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (!e.TryGetContext<S2C_Login>(out var login))
            return;
        if (login.Strategy > 0)
            _giftStrategy = login.Strategy;
        if (login.GiftCD > 0)
            _giftInterval = login.GiftCD;
    }

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var load) && load.FirstLoad)
            InitDailyGift(load.Data.SceneId);
    }

    public bool DailyGiftAvailable() => TimeLimitGiftModule.IsEnabled && Current?.Available() == true;

    /// <summary>Whether the window may open by itself now. Answering true restarts the interval.</summary>
    public bool DailyGiftNeedShow()
    {
        int sceneId = GetModule<SceneModule>().CurrentSceneId;
        long now = ServerClock.Now;
        bool isDue = now >= GiftPrefs.LoadPast(ShowTimeKey, sceneId) + _giftInterval;
        if (isDue)
            GiftPrefs.SaveTime(ShowTimeKey, sceneId, now);
        return isDue;
    }

    /// <summary>The packs of this island that can be bought now.</summary>
    public List<DailyGiftInfo> GetDailyGifts() => Current?.GetDailyGifts() ?? [];

    public long GetDisappearTime() => Current?.GetDisappearTime() ?? 0;

    /// <summary>Buys a pack. Its goods arrive in a bubble at this world position of the interface.</summary>
    public async Task<bool> Purchase(int giftId, Vector3 bubblePos)
    {
        GiftIdBeingPurchased = giftId;
        bool isBought = await GetModule<PayModule>().Purchase(EmShopType.Daily, giftId, ShippingExtraData.ToUI(bubblePos));
        GiftIdBeingPurchased = 0;
        return isBought;
    }

    /// <summary>Takes a pack off sale when its order ships, which may be after a restart or before an upload that fails.</summary>
    public void OnShipped(int giftId)
    {
        foreach (var set in _data.Values)
            set.PurchaseSuccess(giftId);
    }

    public void StartTimer()
    {
        StopTimer();
        _timerHandle = LoopCall(TimerInterval, TimerAction, immediately: true);
    }

    public void StopTimer()
    {
        if (_timerHandle != 0)
            RemoveTimer(_timerHandle);
        _timerHandle = 0;
    }

    protected override void OnActivate() => StartTimer();

    protected override void OnDeactivate() => StopTimer();

    private void InitDailyGift(int sceneId)
    {
        if (!_data.ContainsKey(sceneId))
            (_data[sceneId] = new(sceneId, _giftStrategy)).UpdateDailyGift();
    }

    private void TimerAction()
    {
        foreach (var set in _data.Values)
            set.UpdateDailyGift();
    }
}
