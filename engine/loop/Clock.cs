namespace GameEngine;

/// <summary>The game's time. Game time follows <see cref="TimeScale"/>; real time does not.</summary>
public sealed class Clock(TimeProvider wall)
{
    /// <summary>Seconds of game time since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds since the start, ignoring the time scale.</summary>
    public double RealTime { get; private set; }

    /// <summary>The length of this frame in seconds of game time.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public long Frame { get; private set; }
    public float TimeScale
    {
        get;
        set => field = Math.Max(0, value);
    } = 1;

    /// <summary>Wall clock and time zone; tests replace them.</summary>
    public TimeProvider Wall => wall;
    public DateTimeOffset Now => wall.GetLocalNow();

    internal void Step(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        Delta = seconds * TimeScale;
        RealTime += RealDelta;
        Time += Delta;
    }
}
