using System.Collections;
using GameEngine;

namespace Ostrel.Core.Behaviours;

/// <summary>Calls actions later or again and again, in game time at a speed of its own. Disabling it ends them all for good.</summary>
public sealed class MethodInvoker : Component
{
    [Field]
    private float _timeScale = 1;

    /// <summary>Also counts for what waits already.</summary>
    public float TimeScale
    {
        get => _timeScale;
        set => _timeScale = value;
    }

    public Routine Invoke(Func<IEnumerator> routine) => StartRoutine(routine());

    public Routine DelayInvoke(float time, Action action) => StartRoutine(Delay(time, action));

    /// <summary>Until the predicate says yes. The interval is above 0.</summary>
    public Routine LoopInvoke(float interval, Func<bool> predicate, bool invokeImmediately) =>
        StartRoutine(Loop(interval, predicate, invokeImmediately ? 0 : interval));

    public void Stop() => StopAllRoutines();

    private float Delta => GameLoop.Current.Clock.Delta * _timeScale;

    /// <summary>The frame of the call counts already.</summary>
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
