using System.Collections;
using GameEngine;

namespace Ostrel.Core.Behaviours;

/// <summary>Runs delayed and repeated actions in game time, with its own time scale. Disabling the component cancels them all.</summary>
public sealed class MethodInvoker : Component
{
    [Field]
    private float _timeScale = 1;

    /// <summary>A change also applies to the actions that are already waiting.</summary>
    public float TimeScale
    {
        get => _timeScale;
        set => _timeScale = value;
    }

    public Routine Invoke(Func<IEnumerator> routine) => StartRoutine(routine());

    public Routine DelayInvoke(float time, Action action) => StartRoutine(Delay(time, action));

    /// <summary>Calls the predicate at each interval until it returns true. The interval must be above 0.</summary>
    public Routine LoopInvoke(float interval, Func<bool> predicate, bool invokeImmediately) =>
        StartRoutine(Loop(interval, predicate, invokeImmediately ? 0 : interval));

    public void Stop() => StopAllRoutines();

    private float Delta => GameLoop.Current.Clock.Delta * _timeScale;

    /// <summary>The frame of the call counts towards the delay.</summary>
    private IEnumerator Delay(float left, Action action)
    {
        while (left > 0)
        {
            left -= Delta;
            yield return null;
        }
        action();
    }

    private IEnumerator Loop(float interval, Func<bool> predicate, float left)
    {
        while (true)
        {
            if (left <= 0)
            {
                if (predicate())
                    yield break;
                left = interval;
            }
            left -= Delta;
            yield return null;
        }
    }
}
