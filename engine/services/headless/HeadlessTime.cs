namespace GameEngine;

/// <summary>A wall clock that advances only with the stepped frames and with <see cref="Advance"/>.</summary>
public sealed class HeadlessTime : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2024, 5, 6, 12, 0, 0, TimeSpan.Zero);
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();

    public void Advance(TimeSpan time) => Now += time;
}
