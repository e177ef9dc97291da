using GameEngine;

namespace Hotfix.Common.Utils;

/// <summary>Converts between dates and Unix time stamps.</summary>
public static class DateTimeUtils
{
    public const long SecondsInDay = 86400,
        SecondsInHour = 3600,
        SecondsInMinute = 60;

    private static TimeZoneInfo LocalZone => GameLoop.Current.Clock.Wall.LocalTimeZone;

    /// <summary>Returns the date in the player's time zone.</summary>
    public static DateTime TimeStampToDateTime(long seconds) => LongTimeStampToDateTime(seconds * 1000);

    public static DateTime LongTimeStampToDateTime(long milliseconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(milliseconds), LocalZone).DateTime;

    public static DateTime TimeStampToDateTimeUtc(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    /// <summary>A date that is not marked as UTC is read in the player's time zone.</summary>
    public static long DateTimeToTimeStamp(DateTime date) => DateTimeToLongTimeStamp(date) / 1000;

    /// <summary>Like <see cref="DateTimeToTimeStamp"/>, in milliseconds.</summary>
    public static long DateTimeToLongTimeStamp(DateTime date) =>
        new DateTimeOffset(
            DateTime.SpecifyKind(date, DateTimeKind.Unspecified),
            date.Kind == DateTimeKind.Utc ? TimeSpan.Zero : LocalZone.GetUtcOffset(date)
        ).ToUnixTimeMilliseconds();
}
