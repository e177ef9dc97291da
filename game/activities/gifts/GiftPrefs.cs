using System.Globalization;
using Hotfix.Game.Modules;

namespace Hotfix.Common.Utils;

/// <summary>The player's preferences for gift packs, by a key and the id of a pack or an island. A missing value reads as 0.</summary>
public static class GiftPrefs
{
    private static string Uid => HotfixApp.GetModule<PlayerModule>().UID;

    public static long LoadTime(string key, int id) =>
        long.TryParse(PlayerPrefsUtils.GetString(key, Uid, $"{id}", "0"), CultureInfo.InvariantCulture, out long time) ? time : 0;

    /// <summary>
    /// When something happened, as <see cref="ServerClock.Past"/> has it. A corrected time is stored, because each reading would begin the
    /// wait anew.
    /// </summary>
    public static long LoadPast(string key, int id)
    {
        long saved = LoadTime(key, id),
            time = ServerClock.Past(saved);
        if (time != saved)
            SaveTime(key, id, time);
        return time;
    }

    public static void SaveTime(string key, int id, long time)
    {
        PlayerPrefsUtils.SetString(key, Uid, $"{id}", time.ToString(CultureInfo.InvariantCulture));
        PlayerPrefsUtils.Save();
    }

    /// <summary>Stores today's date under the key; false when it was already stored.</summary>
    public static bool MarkToday(string key, int id)
    {
        var now = DateTimeUtils.TimeStampToDateTime(ServerClock.Now);
        int today = now.Year * 10000 + now.Month * 100 + now.Day;
        if (PlayerPrefsUtils.GetInt(key, Uid, $"{id}") == today)
            return false;
        PlayerPrefsUtils.SetInt(key, Uid, $"{id}", today);
        PlayerPrefsUtils.Save();
        return true;
    }
}
