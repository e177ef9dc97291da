/*
 * Reads the game loop's clock, so a current loop must exist. The time is taken in UTC, which keeps
 * the local time zone out; 1.5 seconds after the epoch gives 1500 and 1.5.
 */
using GameEngine;

namespace Ostrel.Core.Utils;

/// <summary>The wall clock as time since 1970, fractions included.</summary>
public static class TimeUtils
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    public static double CurrentTimeInMilliSeconds() => SinceEpoch.TotalMilliseconds;

    public static double CurrentTimeInSeconds() => SinceEpoch.TotalSeconds;

    private static TimeSpan SinceEpoch => GameLoop.Current.Clock.Now.UtcDateTime - UnixEpoch;
}
