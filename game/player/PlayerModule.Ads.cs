using System.Globalization;
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>How many rewarded videos of each kind are left today, and when the last one was shown.</summary>
public sealed partial class PlayerModule : ISavesState
{
    private readonly Dictionary<string, int> _adCounts = [];
    private readonly Dictionary<string, string> _adRecoverTimes = [];
    private int _adDay;

    private static long Now => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();

    [Event(EventIdDef.EnterGame)]
    public void OnEnterGame(IEvent e)
    {
        _adCounts.Clear();
        _adRecoverTimes.Clear();
        if ((e.GetContext() as EnterGameContext)?.Data.AdData is not { } saved)
            return;
        _adDay = saved.Day;
        foreach (var (key, count) in saved.AdCounts)
            _adCounts[key] = count;
        foreach (var (key, time) in saved.AdRecoveryTimes)
            _adRecoverTimes[key] = time;
    }

    public void Save(SetData state)
    {
        state.AdData = new AdData { Day = _adDay };
        state.AdData.AdCounts.Add(_adCounts);
        state.AdData.AdRecoveryTimes.Add(_adRecoverTimes);
    }

    /// <summary>The day of the month for which the counts hold.</summary>
    public int GetAdDay() => _adDay;
    public int GetAdCount(string key, int funDefId) => _adCounts.TryGetValue(key, out int count) ? count : FunctionUtils.GetIntValue(funDefId);
    public string GetAdRecoverTime(string key) => _adRecoverTimes.GetValueOrDefault(key, "");

    /// <summary>A new day gives all videos back. The same day of a later month is a new day, too.</summary>
    public void RecoveryAdCount()
    {
        int today = DateTimeUtils.TimeStampToDateTime(Now).Day;
        if (today == _adDay && Now - GetLastAdTime() < DateTimeUtils.SecondsInDay)
            return;
        _adDay = today;
        foreach (var limits in AdvertisingUtils.AdvertisingDic.Values)
        {
            _adCounts[limits.CountKey] = FunctionUtils.GetIntValue(limits.CountFunctionId);
            _adRecoverTimes[limits.TimeKey] = "0";
        }
    }

    /// <summary>The wait begins two seconds early, so that it is over when the countdown says so.</summary>
    public void PlayRewardAdFinish(AdvertisingLimits limits)
    {
        _adCounts[limits.CountKey] = GetAdCount(limits.CountKey, limits.CountFunctionId) - 1;
        _adRecoverTimes[limits.TimeKey] = (Now - 2).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Now, when none was shown since the last reset.</summary>
    private long GetLastAdTime()
    {
        long last = 0;
        foreach (string text in _adRecoverTimes.Values)
            if (long.TryParse(text, CultureInfo.InvariantCulture, out long time))
                last = Math.Max(last, time);
        return last > 0 ? last : Now;
    }
}
