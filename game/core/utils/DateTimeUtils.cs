using GameEngine;

namespace Hotfix.Common.Utils;

/// <summary>Between dates and times since 1970.</summary>
public static class DateTimeUtils
{
    public const long SecondsInDay = 86400,
        SecondsInHour = 3600,
        SecondsInMinute = 60;

    private static TimeZoneInfo LocalZone => GameLoop.Current.Clock.Wall.LocalTimeZone;

    /// <summary>In the player's own time zone.</summary>
    public static DateTime TimeStampToDateTime(long seconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), LocalZone).DateTime;

    public static DateTime TimeStampToDateTimeUtc(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    /// <summary>A date that does not say otherwise is one of the player's own time zone.</summary>
    public static long DateTimeToTimeStamp(DateTime date) =>
        new DateTimeOffset(
            DateTime.SpecifyKind(date, DateTimeKind.Unspecified),
            date.Kind == DateTimeKind.Utc ? TimeSpan.Zero : LocalZone.GetUtcOffset(date)
        ).ToUnixTimeSeconds();
}
