using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// Advances the clock that game and server share. Time stands still while a request is in flight, so nothing sleeps and a seed always gives
/// the same game.
/// </summary>
public sealed partial class WholeGame
{
    public const float Frame = 1 / 60f;

    private static readonly TimeSpan _realPatience = TimeSpan.FromSeconds(40);

    /// <summary>The default frame length in seconds. Long runs use longer frames to need fewer.</summary>
    public float FrameLength { get; set; } = Frame;

    public void Step(float? seconds = null)
    {
        if (HasQuit)
            return;
        _serverClock.BeginFrame(seconds ?? FrameLength);
        Options.RunFrame(Loop, seconds ?? FrameLength);
        _serverClock.ReleaseDueAnswers();
        long start = Stopwatch.GetTimestamp();
        for (
            var spin = new SpinWait();
            Loop.Background.Awaited > 0 && Loop.Background.Running > _serverClock.HeldAnswers;
            spin.SpinOnce(sleep1Threshold: -1)
        )
            if (Stopwatch.GetElapsedTime(start) > _realPatience)
                Fail("Work on another thread does not end.");
        _hasThrown = false;
    }

    /// <summary>Runs frames for this many seconds.</summary>
    public void Seconds(double seconds, float? step = null)
    {
        for (double left = seconds; left > 1e-4; left -= step ?? FrameLength)
            Step((float)Math.Min(step ?? FrameLength, left));
    }

    /// <summary>Jumps ahead in one frame with the game open, then runs one second so that timers fire.</summary>
    public void Skip(TimeSpan time)
    {
        Try(() => Loop.Background.Awaited == 0, 1); // an answer from before the jump would set the game's clock back
        Step((float)time.TotalSeconds);
        Seconds(1.1);
    }

    public void Skip(double seconds) => Skip(TimeSpan.FromSeconds(seconds));

    /// <summary>Steps until the condition holds, and fails after the given seconds of game time.</summary>
    public void Until(
        Func<bool> condition,
        double seconds = 10,
        [CallerArgumentExpression(nameof(condition))] string what = "",
        float? step = null
    )
    {
        if (!Try(condition, seconds, step))
            Fail($"Waited {seconds} s in vain for: {what}");
    }

    /// <summary>Like <see cref="Until"/>, but returns whether the condition came true instead of failing.</summary>
    public bool Try(Func<bool> condition, double seconds, float? step = null)
    {
        for (double left = seconds; !condition(); left -= step ?? FrameLength)
        {
            if (left <= 0)
                return false;
            Step(step);
        }
        return true;
    }

    public void Await(Task work, double seconds = 40)
    {
        Until(() => work.IsCompleted, seconds, "the end of a task");
        work.GetAwaiter().GetResult();
    }

    public T Await<T>(Task<T> work, double seconds = 40)
    {
        Await((Task)work, seconds);
        return work.Result;
    }

    /// <summary>Waits until an island is open and the loading screen has gone.</summary>
    public void UntilIsland()
    {
        Until(() => Board != null && IsShown("HomeLayer") && !IsShown("LoadingPanel"), 30, "the island");
        Seconds(1);
    }
}
