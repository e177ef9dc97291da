namespace GameEngine;

/// <summary>
/// Runs delayed and repeated callbacks. A repeating timer first fires after one period and at most once per frame; the remainder of a late
/// frame counts towards the next period, so the average rate is kept.
/// </summary>
public sealed class Timers(Clock clock)
{
    private readonly List<GameTimer> _timers = [];

    /// <summary>The number of running timers. A finished timer is counted until the next frame.</summary>
    public int Count => _timers.Count;

    /// <summary>A timer with an owner is cancelled when the owner is destroyed. Returns null when the owner is already destroyed.</summary>
    public GameTimer? Start(
        float duration,
        Action? completed,
        bool repeat = false,
        Action<float>? eachFrame = null,
        bool realTime = false,
        EngineObject? owner = null
    )
    {
        if (owner is { IsDestroyed: true })
            return null;
        var timer = new GameTimer
        {
            Duration = duration,
            Completed = completed,
            EachFrame = eachFrame,
            Owner = owner,
            Repeats = repeat,
            RealTime = realTime,
            Started = realTime ? clock.RealTime : clock.Time,
            Frame = clock.Frame,
        };
        _timers.Add(timer);
        return timer;
    }

    internal void Step()
    {
        int count = _timers.Count;
        for (int i = 0; i < count; i++)
            Step(_timers[i]);
        _timers.RemoveAll(static timer => !timer.IsRunning);
    }

    private void Step(GameTimer timer)
    {
        if (timer.Owner is { IsDestroyed: true })
            timer.IsRunning = false;
        if (!timer.IsRunning || timer.Frame == clock.Frame)
            return;
        double elapsed = (timer.RealTime ? clock.RealTime : clock.Time) - timer.Started;
        if (timer.EachFrame is { } eachFrame)
            Guard.Run((eachFrame, (float)Math.Min(elapsed, timer.Duration)), static call => call.eachFrame(call.Item2));
        // The tolerance absorbs rounding errors: ten frames of 0.1 seconds must reach 1.
        if (!timer.IsRunning || elapsed < timer.Duration - 1e-5)
            return;
        if (timer.Repeats)
            timer.Started += timer.Duration > 0 ? Math.Max(1, Math.Floor((elapsed + 1e-5) / timer.Duration)) * timer.Duration : elapsed;
        else
            timer.IsRunning = false;
        if (timer.Completed is { } completed)
            Guard.Run(completed);
    }
}
