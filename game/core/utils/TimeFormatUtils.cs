using System.Globalization;

namespace Hotfix.Common.Utils;

/// <summary>Formats durations in seconds for display.</summary>
public static class TimeFormatUtils
{
    /// <summary>Formats as "05:07", or from one hour on as "01:05:07". Whole days are left out.</summary>
    public static string TimeStampFormat(long seconds) => TimeStampFormat(seconds, seconds > 3599 ? @"hh\:mm\:ss" : @"mm\:ss");

    /// <summary>Formats with a TimeSpan format such as "d\.hh\:mm".</summary>
    public static string TimeStampFormat(long seconds, string format) =>
        TimeSpan.FromSeconds(seconds).ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Formats as "25:01:01"; the hours may exceed 24.</summary>
    public static string TimeStampFormatCommon(long seconds) =>
        $"{TimeFormat(seconds / 3600)}:{TimeFormat(seconds % 3600 / 60)}:{TimeFormat(seconds % 60)}";

    /// <summary>Pads a number to two digits.</summary>
    public static string TimeFormat(long number) => number.ToString("00", CultureInfo.InvariantCulture);

    /// <summary>Formats the two largest units with their localized names.</summary>
    public static string TimeStampFormatNormal(long seconds) =>
        TimeSpan.FromSeconds(seconds) switch
        {
            { Days: > 0 } time => DaysAndHours(time),
            { Hours: > 0 } time => $"{time.Hours}{Text("ID_TIME_HOUR")}{time.Minutes}{Text("ID_TIME_MINUTE")}",
            var time => $"{time.Minutes}{Text("ID_TIME_MINUTE")}{time.Seconds}{Text("ID_TIME_SECOND")}",
        };

    /// <summary>Formats as "01:02:05", or from one day on as days and hours with their localized names.</summary>
    public static string TimeStampFormatNormal2(long seconds) =>
        TimeSpan.FromSeconds(seconds) is { Days: > 0 } time ? DaysAndHours(time) : TimeStampFormatCommon(seconds);

    private static string DaysAndHours(TimeSpan time) => $"{time.Days}{Text("ID_TIME_DAY")}{time.Hours}{Text("ID_TIME_HOUR")}";

    private static string Text(string id) => LocalizationUtils.GetLocalizedText(id);
}
