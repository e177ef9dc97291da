/*
 * Pairs one configured task with the player's count of watched videos, which is read from the
 * preferences at construction and written back on each change. DailyAdModule builds these objects,
 * adds progress after a video and resets them on a new day.
 */
using System.Globalization;
using XlsxConvert.Auto.AdCon;

namespace Hotfix.Game.Modules;

/// <summary>One daily video task: goods for a number of videos. Its progress is stored in the local preferences, per player.</summary>
public sealed class DailyAdData
{
    private const string PrefsKeyName = "DailyAdData";

    private readonly string _uid;

    public DailyAdData(string uid, AdCon_Advertise_Record config)
    {
        (_uid, Config) = (uid, config);
        var reward = RewardUtils.ParseItemString(config.Reward);
        (RewardGoodsId, RewardCount) = (reward.GoodsId, reward.Count);
        // Id reads Config, so this has to follow the assignments above.
        CompleteCount = PlayerPrefsUtils.GetInt(PrefsKeyName, uid, Id);
    }

    public AdCon_Advertise_Record Config { get; }
    public int RewardGoodsId { get; }
    public int RewardCount { get; }
    public int CompleteCount { get; private set; }
    public bool IsCompleted => CompleteCount >= Config.Frequency;

    private string Id => Config.Id.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// One entry per piece: goods 7 with a count of 3 give [7, 7, 7]. A negative count gives an
    /// empty list, where Repeat alone would throw.
    /// </summary>
    public List<int> GetReward() => [.. Enumerable.Repeat(RewardGoodsId, Math.Max(0, RewardCount))];

    public void AddProgress(int count)
    {
        // Stored before the events go out, so that listeners read the new count.
        SaveProgress(CompleteCount + count);
        GameEvents.Dispatch(EventIdDef.AdProgressUpdated);
        // With a frequency of 3, going from 2 to 3 sends both events. DailyAdModule.UpdateProgress
        // skips completed tasks, which keeps the reward from being sent again.
        if (IsCompleted)
            GameEvents.Dispatch(EventIdDef.AdCompleted, this);
    }

    public void ResetProgress() => SaveProgress(0);

    private void SaveProgress(int count)
    {
        PlayerPrefsUtils.SetInt(PrefsKeyName, _uid, Id, CompleteCount = count);
        PlayerPrefsUtils.Save();
    }
}
