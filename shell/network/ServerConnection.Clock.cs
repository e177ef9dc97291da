/*
 * Keeps the server clock as the time in the last reply plus the seconds that have passed locally
 * since, so it advances without further requests. SendHttpRequest feeds it through
 * SetGameServerStamp, and Activate loads the stored test offset. Day starts are computed in the
 * server's time zone, while the DateTime methods convert to the player's local one.
 */
using System.Globalization;
using Game.Common;
using GameEngine;

namespace Game.Network;

public abstract partial class ServerConnection
{
    private const string OffsetKey = "GameServerStampOffset";

    /// <summary>The server's time in the last reply, and the moment of that reply.</summary>
    private long _gameServerStamp;
    private double _updateStamp;
    /// <summary>
    /// Null until the first reply that has a time. Until then SinceUpdate rests on the frame clock
    /// alone and the server time counts up from 0.
    /// </summary>
    private DateTimeOffset? _updateTime;

    private long _gameServerStampOffset;
    private int _serverTimeZoneOffset = -5;

    public long GetGameServerStamp() => GetRealGameServerStamp() + _gameServerStampOffset;

    public long GetRealGameServerStamp() => _gameServerStamp + (long)SinceUpdate;

    public double GetGameServerStampFloat() => _gameServerStamp + SinceUpdate + _gameServerStampOffset;

    public DateTime GetGameServerDateTime() => ToLocalTime(GetGameServerStamp());

    public long GetGameServerUpdateStamp() => GetUpdateStamp(GetGameServerStamp());

    public DateTime GetGameServerUpdateDateTime() => ToLocalTime(GetGameServerUpdateStamp());

    public long GetUpdateStamp(long timestamp)
    {
        const int day = 24 * 3600;
        // With the offset -5, the timestamp 3600 becomes -14400 here. The next line turns that
        // into 72000 seconds since the server's midnight and returns -68400, which is 05:00 UTC on
        // the day before.
        long serverTime = timestamp + _serverTimeZoneOffset * 3600;
        // The remainder of a negative number is negative in C#, so a day is added and the
        // remainder taken again to land in 0 to 86399.
        return timestamp - (serverTime % day + day) % day;
    }

    public DateTime GetUpdateDateTime(long timestamp) => ToLocalTime(GetUpdateStamp(timestamp));

    public void SetServerTimeZoneInfo(int zoneOffset) => _serverTimeZoneOffset = zoneOffset;

    public void SetStampOffset(long offset)
    {
        _gameServerStampOffset = offset;
        PlayerPrefsUtils.SetString(OffsetKey, offset.ToString(CultureInfo.InvariantCulture));
        PlayerPrefsUtils.Save();
    }

    public void ResetStampOffset() => SetStampOffset(0);

    private static double Now => GameLoop.Current.Clock.RealTime;
    private static DateTimeOffset WallTime => GameLoop.Current.Clock.Wall.GetUtcNow();

    /// <summary>
    /// The frame clock stops while the computer sleeps and the wall clock can be set back, so the larger of the two is used.
    /// </summary>
    private double SinceUpdate => Math.Max(Now - _updateStamp, (WallTime - _updateTime)?.TotalSeconds ?? 0);

    private void SetGameServerStamp(long serverTime)
    {
        // Some error replies come without a time.
        if (serverTime == 0)
            return;
        _gameServerStamp = serverTime;
        (_updateStamp, _updateTime) = (Now, WallTime);
    }

    /// <summary>
    /// A missing or unreadable stored value counts as no offset.
    /// </summary>
    private void LoadStampOffset() =>
        _gameServerStampOffset = long.TryParse(PlayerPrefsUtils.GetString(OffsetKey, "0"), CultureInfo.InvariantCulture, out long offset)
            ? offset
            : 0;

    private static DateTime ToLocalTime(long stamp) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(stamp), GameLoop.Current.Clock.Wall.LocalTimeZone).DateTime;
}
