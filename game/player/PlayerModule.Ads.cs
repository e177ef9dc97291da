using System.Globalization;
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Rewarded videos: the total watched, today's remaining counts by kind, and the ad-free period.</summary>
public sealed partial class PlayerModule
{
    /// <summary>The number of spirit videos watched, by scene id.</summary>
    private readonly Dictionary<int, int> _adSpiritCounts = [];
    private readonly Dictionary<string, int> _adCounts = [];
    private readonly Dictionary<string, string> _adRecoveryTimes = [];
    private int _adDay;

    public int PlayAdCount => GetInt(PlayerPropertyType.PlayAdCount);
    public long NoAdsExpireTime => PlayerEntity?.GetLongProperty(PlayerPropertyType.NoAdsExpireTime) ?? 0;

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var loaded) && loaded.FirstLoad)
            _adSpiritCounts.TryAdd(loaded.Data.SceneId, loaded.Data.SpriteAdWatchTimes);
    }

    public void AddPlayAdCount(int count)
    {
        int sum = PlayAdCount + count;
        var log = GetModule<EventLogModule>();
        switch (sum)
        {
            case 10:
                log.LogAdView10();
                break;
            case 20:
                log.LogAdView20();
                break;
            case 30:
                log.LogAdView30();
                break;
        }
        PlayerEntity!.SetIntProperty(PlayerPropertyType.PlayAdCount, sum);
    }

    public void AddPlayAdSpiritCount(int sceneId, int count) => _adSpiritCounts[sceneId] = GetPlayAdSpiritCount(sceneId) + count;

    public int GetPlayAdSpiritCount(int sceneId) => _adSpiritCounts.GetValueOrDefault(sceneId);

    /// <summary>Whether the ad-free period is running, in which videos count as watched.</summary>
    public bool HasBuyNoAds(out long expire)
    {
        expire = NoAdsExpireTime;
        return ServerClock.Now < expire;
    }

    /// <summary>Extends the ad-free period by this many seconds.</summary>
    public void AddNoAdsTime(int addTime) => SetNoAdsTime(Math.Max(ServerClock.Now, NoAdsExpireTime) + addTime);

    public void SetNoAdsTime(long expireTime) => PlayerEntity!.SetLongProperty(PlayerPropertyType.NoAdsExpireTime, expireTime);

    /// <summary>Returns the day of the month to which the daily counts belong.</summary>
    public int GetAdDay() => _adDay;

    public int GetAdCount(string key, int funDefId) =>
        _adCounts.TryGetValue(key, out int count) ? count : FunctionUtils.GetIntValue(funDefId);

    public string GetAdRecoverTime(string key) => _adRecoveryTimes.GetValueOrDefault(key, "");

    /// <summary>Resets the daily counts on a new day, including the same day of a later month.</summary>
    public void RecoveryAdCount()
    {
        int today = DateTimeUtils.TimeStampToDateTime(ServerClock.Now).Day;
        if (today == _adDay && ServerClock.Now - GetLastAdTime() < DateTimeUtils.SecondsInDay)
            return;
        _adDay = today;
        ResetAdCounts();
    }

    /// <summary>Restores all of today's videos and ends their cooldowns.</summary>
    public void ResetAdCounts()
    {
        foreach (var limits in AdvertisingUtils.AdvertisingDic.Values)
        {
            _adCounts[limits.CountKey] = FunctionUtils.GetIntValue(limits.CountFunctionId);
            _adRecoveryTimes[limits.TimeKey] = "0";
        }
    }

    /// <summary>Counts a watched video. Its cooldown starts two seconds early, so that it is over when the countdown shows zero.</summary>
    public void PlayRewardAdFinish(AdvertisingLimits limits)
    {
        _adCounts[limits.CountKey] = GetAdCount(limits.CountKey, limits.CountFunctionId) - 1;
        _adRecoveryTimes[limits.TimeKey] = (ServerClock.Now - 2).ToString(CultureInfo.InvariantCulture);
    }

    public AdData GetAdData() =>
        new()
        {
            Day = _adDay,
            AdCounts = { _adCounts },
            AdRecoveryTimes = { _adRecoveryTimes },
        };

    private void LoadAds(S2C_EnterScene saved)
    {
        AddPlayAdCount(saved.AdWatchTimes);
        SetNoAdsTime(saved.NoAdsExpireTime);
        if (saved.AdData is not { } ads)
            return;
        _adDay = ads.Day;
        foreach (var (key, count) in ads.AdCounts)
            _adCounts[key] = count;
        foreach (var (key, time) in ads.AdRecoveryTimes)
            if (long.TryParse(time, CultureInfo.InvariantCulture, out long last))
                _adRecoveryTimes[key] = ServerClock.Past(last).ToString(CultureInfo.InvariantCulture);
    }

    private void SaveAds(SetData state)
    {
        state.AdWatchTimes = PlayAdCount;
        state.NoAdsExpireTime = NoAdsExpireTime;
        state.AdData = GetAdData();
        state.Scene.SpriteAdWatchTimes = GetPlayAdSpiritCount(state.Scene.SceneId);
    }

    /// <summary>Returns the time of the latest video, or now when none was watched since the last reset.</summary>
    private long GetLastAdTime()
    {
        long last = 0;
        foreach (string text in _adRecoveryTimes.Values)
            if (long.TryParse(text, CultureInfo.InvariantCulture, out long time))
                last = Math.Max(last, time);
        return last > 0 ? last : ServerClock.Now;
    }
}
