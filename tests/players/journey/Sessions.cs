namespace Tests.Players.Journey;

/// <summary>When the player plays: three hours on the first evening, then four times 25 minutes a day.</summary>
internal static class Sessions
{
    public static readonly DateTimeOffset Start = new(2026, 5, 6, 18, 0, 0, TimeSpan.Zero);
    public static readonly DateTimeOffset EndOfFirstEvening = Start.AddHours(3);

    private static readonly double[] _hours = [8, 12.5, 17, 21];
    private static readonly TimeSpan _length = TimeSpan.FromMinutes(25);

    /// <summary>The session that runs at this time, or else the next one.</summary>
    public static (DateTimeOffset Begin, DateTimeOffset End) At(DateTimeOffset time) => All().First(session => session.End > time);

    /// <summary>The time of all sessions up to this moment.</summary>
    public static TimeSpan PlayedUntil(DateTimeOffset time) =>
        TimeSpan.FromTicks(
            All()
                .TakeWhile(session => session.Begin < time)
                .Sum(session => ((time < session.End ? time : session.End) - session.Begin).Ticks)
        );

    /// <summary>The first evening is on day 1.</summary>
    public static int DayOf(DateTimeOffset time) => (time.UtcDateTime.Date - Start.UtcDateTime.Date).Days + 1;

    private static IEnumerable<(DateTimeOffset Begin, DateTimeOffset End)> All()
    {
        yield return (Start, EndOfFirstEvening);
        for (var day = (Start - Start.TimeOfDay).AddDays(1); ; day = day.AddDays(1))
            foreach (double hour in _hours)
                yield return (day.AddHours(hour), day.AddHours(hour) + _length);
    }
}
