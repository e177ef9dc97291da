/*
 * Turns a wanted time into an offset from the real server stamp. SetServerTime parses an absolute
 * date and ShiftServerTime adds seconds to the current clock; both pass the resulting stamp to
 * MoveClockTo, which checks its range and sets the offset and the message.
 */
using System.Globalization;

namespace Hotfix.Game.Modules;

// The commands that move the game's clock. The offset is stored, so it holds across restarts until "rst".
public sealed partial class GMModule
{
    /// <summary>
    /// The start of the year 9999. The offset is stored, so a clock beyond the range of dates would also break the next start.
    /// </summary>
    private const long LatestStamp = 253_370_764_800;

    /// <summary>
    /// With the invariant culture, "tt" expects AM or PM. A date without a time means midnight.
    /// </summary>
    private static readonly string[] _dateTimeFormats =
    [
        "yyyy/M/d tt hh:mm:ss",
        "yyyy/MM/dd tt hh:mm:ss",
        "yyyy/MM/dd HH:mm:ss",
        "yyyy/M/d HH:mm:ss",
        "yyyy/M/d",
        "yyyy/MM/dd",
    ];

    private static INetworkManager Network => HotfixApp.Instance().GetNetworkManager();

    private bool SetServerTime(string[] tokens)
    {
        // The command line was split at spaces, so date and time arrive as separate tokens and are
        // joined again. The trailing space is accepted because of AllowWhiteSpaces.
        string text = string.Concat(tokens.Skip(1).Select(token => token + " "));
        DateTime date;
        try
        {
            date = DateTime.ParseExact(text, _dateTimeFormats, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces);
        }
        catch (FormatException error)
        {
            return Accept($"Error time format {text}, message:{error.Message}");
        }
        long realStamp = Network.GetRealGameServerStamp(),
            stamp = DateTimeUtils.DateTimeToTimeStamp(date);
        if (!MoveClockTo(stamp))
            return false;
        Logger.Warning("Set server time oldStamp:{0} newStamp:{1} dateTime:{2} date:{3}", realStamp, stamp, date, text);
        return true;
    }

    /// <summary>
    /// Negative seconds move the clock back. The parameter is long because 30,000 days already make
    /// 2,592,000,000 seconds, more than an int holds.
    /// </summary>
    private bool ShiftServerTime(long seconds)
    {
        long realStamp = Network.GetRealGameServerStamp(),
            stamp = ServerClock.Now + seconds;
        if (!MoveClockTo(stamp))
            return false;
        Logger.Warning(
            "Set server time oldStamp:{0} newStamp:{1} dateTime:{2}",
            realStamp,
            stamp,
            DateTimeUtils.TimeStampToDateTime(stamp)
        );
        LogServerTime();
        return true;
    }

    private bool ShowServerTime()
    {
        LogServerTime();
        return Accept($"Local: {Network.GetGameServerDateTime()}");
    }

    private bool MoveClockTo(long stamp)
    {
        // Checked before the offset is set, so a refused stamp leaves the clock as it was.
        if (stamp is < 0 or > LatestStamp)
            return Refuse(ParameterContentError);
        // Measured from the real stamp: if that is 1000 and 4600 is wanted, the offset is 3600.
        Network.SetStampOffset(stamp - Network.GetRealGameServerStamp());
        return Accept($"NewTime {Network.GetGameServerDateTime()} UpdateTime {Network.GetGameServerUpdateDateTime()}");
    }

    private static void LogServerTime() =>
        Logger.Warning("UTC:{0} LocalDateTime:{1}", DateTimeUtils.TimeStampToDateTimeUtc(ServerClock.Now), Network.GetGameServerDateTime());
}
