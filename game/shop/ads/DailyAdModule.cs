using System.Globalization;
using XlsxConvert.Auto.AdCon;

namespace Hotfix.Game.Modules;

/// <summary>The daily video tasks. Their progress resets with each server day, and a cooldown separates two videos.</summary>
public sealed class DailyAdModule : ModuleBase
{
    private const string PrefsKeyName = "DailyAdUpdateStamp";

    private List<DailyAdData> _datas = [];
    private long _lastWatchStamp;

    /// <summary>The start of the day for which the counts hold.</summary>
    private long _lastUpdateStamp;

    public static int WatchInterval => FunctionUtils.GetIntValue(FunctionIdDef.DailyAdInterval);

    private static string Uid => GetModule<PlayerModule>().UID;

    [Event(EventIdDef.EnterGame)]
    public void OnEnterGame(IEvent e)
    {
        LoadAllDailyAdData();
        LoadLastUpdateStamp();
    }

    /// <summary>Resets the progress if a new server day has begun.</summary>
    public void TryDailyUpdate()
    {
        long dayStart = HotfixApp.Instance().GetNetworkManager().GetGameServerUpdateStamp();
        if (_lastUpdateStamp >= dayStart)
            return;
        _lastUpdateStamp = dayStart;
        SaveLastUpdateStamp();
        DailyUpdate();
    }

    public void DailyUpdate()
    {
        _datas.ForEach(data => data.ResetProgress());
        GameEvents.Dispatch(EventIdDef.AdProgressUpdated);
    }

    /// <summary>The tasks by id, with the completed ones last.</summary>
    public List<DailyAdData> GetSortedDailyAdData() => [.. _datas.OrderBy(data => (data.IsCompleted, data.Config.Id))];

    public DailyAdData? GetDailyAdData(int id) => _datas.Find(data => data.Config.Id == id);

    /// <summary>Whether the pause after the last video is over.</summary>
    public bool CheckWatchInterval() => ServerClock.Now - _lastWatchStamp > WatchInterval;

    public void UpdateProgress(int id, int count)
    {
        _lastWatchStamp = ServerClock.Now;
        if (GetDailyAdData(id) is { IsCompleted: false } data)
            data.AddProgress(count);
    }

    private void LoadAllDailyAdData() => _datas = [.. GameTables.All<AdCon_Advertise_Record>().Select(row => new DailyAdData(Uid, row))];

    private void LoadLastUpdateStamp()
    {
        if (long.TryParse(PlayerPrefsUtils.GetString(PrefsKeyName, Uid, "0"), CultureInfo.InvariantCulture, out long stamp))
            _lastUpdateStamp = stamp <= ServerClock.Now ? stamp : 0; // the clock may have been set back
    }

    private void SaveLastUpdateStamp()
    {
        PlayerPrefsUtils.SetString(PrefsKeyName, Uid, _lastUpdateStamp.ToString(CultureInfo.InvariantCulture));
        PlayerPrefsUtils.Save();
    }
}
