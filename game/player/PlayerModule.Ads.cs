using System.Globalization;
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The videos that pay: how many were watched, how many of each kind are left today, and until when none are needed.</summary>
public sealed partial class PlayerModule
{
    /// <summary>By island.</summary>
    private readonly Dictionary<int, int> _adSpiritCounts = [];
    private readonly Dictionary<string, int> _adCounts = [];
    private readonly Dictionary<string, string> _adRecoveryTimes = [];
    private int _adDay;

    public int PlayAdCount => GetInt(PlayerPropertyType.PlayAdCount);
    public long NoAdsExpireTime => PlayerEntity?.GetLongProperty(PlayerPropertyType.NoAdsExpireTime) ?? 0;

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        var loaded = (LoadSceneContext)e.GetContext()!;
        if (loaded.FirstLoad)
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

    /// <summary>Videos that were watched for the spirits of one island.</summary>
    public void AddPlayAdSpiritCount(int sceneId, int count) => _adSpiritCounts[sceneId] = GetPlayAdSpiritCount(sceneId) + count;

    public int GetPlayAdSpiritCount(int sceneId) => _adSpiritCounts.GetValueOrDefault(sceneId);

    /// <summary>Whether videos count as watched now.</summary>
    public bool HasBuyNoAds(out long expire)
    {
        expire = NoAdsExpireTime;
        return ServerClock.Now < expire;
    }

    /// <summary>In seconds. Time that is left is kept.</summary>
    public void AddNoAdsTime(int addTime) => SetNoAdsTime(Math.Max(ServerClock.Now, NoAdsExpireTime) + addTime);

    public void SetNoAdsTime(long expireTime) => PlayerEntity!.SetLongProperty(PlayerPropertyType.NoAdsExpireTime, expireTime);

    /// <summary>The day of the month for which the counts hold.</summary>
    public int GetAdDay() => _adDay;

    public int GetAdCount(string key, int funDefId) =>
        _adCounts.TryGetValue(key, out int count) ? count : FunctionUtils.GetIntValue(funDefId);

    public string GetAdRecoverTime(string key) => _adRecoveryTimes.GetValueOrDefault(key, "");

    /// <summary>A new day gives all videos back. The same day of a later month is a new day, too.</summary>
    public void RecoveryAdCount()
    {
        int today = DateTimeUtils.TimeStampToDateTime(ServerClock.Now).Day;
        if (today == _adDay && ServerClock.Now - GetLastAdTime() < DateTimeUtils.SecondsInDay)
            return;
        _adDay = today;
        ResetAdCounts();
    }

    /// <summary>Gives all of today's videos back, without a wait.</summary>
    public void ResetAdCounts()
    {
        foreach (var limits in AdvertisingUtils.AdvertisingDic.Values)
        {
            _adCounts[limits.CountKey] = FunctionUtils.GetIntValue(limits.CountFunctionId);
            _adRecoveryTimes[limits.TimeKey] = "0";
        }
    }

    /// <summary>The wait begins two seconds early, so that it is over when the countdown says so.</summary>
    public void PlayRewardAdFinish(AdvertisingLimits limits)
    {
        _adCounts[limits.CountKey] = GetAdCount(limits.CountKey, limits.CountFunctionId) - 1;
        _adRecoveryTimes[limits.TimeKey] = (ServerClock.Now - 2).ToString(CultureInfo.InvariantCulture);
    }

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
            _adRecoveryTimes[key] = time;
    }

    private void SaveAds(SetData state)
    {
        state.AdWatchTimes = PlayAdCount;
        state.NoAdsExpireTime = NoAdsExpireTime;
        state.AdData = new()
        {
            Day = _adDay,
            AdCounts = { _adCounts },
            AdRecoveryTimes = { _adRecoveryTimes },
        };
        state.Scene.SpriteAdWatchTimes = GetPlayAdSpiritCount(state.Scene.SceneId);
    }

    /// <summary>Now, when none was shown since the last reset.</summary>
    private long GetLastAdTime()
    {
        long last = 0;
        foreach (string text in _adRecoveryTimes.Values)
            if (long.TryParse(text, CultureInfo.InvariantCulture, out long time))
                last = Math.Max(last, time);
        return last > 0 ? last : ServerClock.Now;
    }
}
