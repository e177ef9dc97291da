/*
 * Turns delegates into routines of this component. The overloads with arguments wrap them in a
 * closure and end in Delay or Loop, which count down a remaining time once per step. Both subtract
 * Delta, the frame time multiplied by the time scale, while routines passed to Invoke run as they
 * are, without that scale.
 */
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

    public Routine Invoke<T1>(Func<T1, IEnumerator> routine, T1 arg1) => StartRoutine(routine(arg1));

    public Routine Invoke<T1, T2>(Func<T1, T2, IEnumerator> routine, T1 arg1, T2 arg2) => StartRoutine(routine(arg1, arg2));

    public Routine Invoke<T1, T2, T3>(Func<T1, T2, T3, IEnumerator> routine, T1 arg1, T2 arg2, T3 arg3) =>
        StartRoutine(routine(arg1, arg2, arg3));

    public Routine DelayInvoke(float time, Action action) => StartRoutine(Delay(time, action));

    public Routine DelayInvoke<T1>(float time, Action<T1> action, T1 arg1) => DelayInvoke(time, () => action(arg1));

    public Routine DelayInvoke<T1, T2>(float time, Action<T1, T2> action, T1 arg1, T2 arg2) => DelayInvoke(time, () => action(arg1, arg2));

    public Routine DelayInvoke<T1, T2, T3>(float time, Action<T1, T2, T3> action, T1 arg1, T2 arg2, T3 arg3) =>
        DelayInvoke(time, () => action(arg1, arg2, arg3));

    /// <summary>Calls the predicate at each interval until it returns true. The interval must be above 0.</summary>
    public Routine LoopInvoke(float interval, Func<bool> predicate, bool invokeImmediately) =>
        StartRoutine(Loop(interval, predicate, invokeImmediately ? 0 : interval));

    public Routine LoopInvoke<T1>(float interval, Func<T1, bool> predicate, T1 arg1, bool invokeImmediately) =>
        LoopInvoke(interval, () => predicate(arg1), invokeImmediately);

    public Routine LoopInvoke<T1, T2>(float interval, Func<T1, T2, bool> predicate, T1 arg1, T2 arg2, bool invokeImmediately) =>
        LoopInvoke(interval, () => predicate(arg1, arg2), invokeImmediately);

    public Routine LoopInvoke<T1, T2, T3>(
        float interval,
        Func<T1, T2, T3, bool> predicate,
        T1 arg1,
        T2 arg2,
        T3 arg3,
        bool invokeImmediately
    ) => LoopInvoke(interval, () => predicate(arg1, arg2, arg3), invokeImmediately);

    /// <summary>
    /// Waiting actions are dropped without being run, and routines started through Invoke end too.
    /// </summary>
    public void Stop() => StopAllRoutines();

    /// <summary>
    /// Read anew at each step, which is how a changed scale reaches running countdowns; at 0 they
    /// stand still.
    /// </summary>
    private float Delta => GameLoop.Current.Clock.Delta * _timeScale;

    /// <summary>The frame of the call counts towards the delay.</summary>
    private IEnumerator Delay(float left, Action action)
    {
        // With a delay of 0.05 and a Delta of 0.02, left goes to 0.03, 0.01 and -0.01, so the
        // action runs in the fourth step. A delay of 0 or less skips the loop and runs it in the
        // first.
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
            // Tested before the subtraction, so a start value of 0 calls the predicate in the
            // first step.
            if (left <= 0)
            {
                if (predicate())
                    yield break;
                // The overshoot is not carried over, and the predicate runs at most once per step.
                // With an interval of 0.05 and a Delta of 0.02 it is called every third step, that
                // is every 0.06.
                left = interval;
            }
            left -= Delta;
            yield return null;
        }
    }
}
