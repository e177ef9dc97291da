using GameEngine;

namespace Hotfix.Common.Utils;

/// <summary>Timers in game time by handle. Handles start at 1, so 0 can stand for "no timer".</summary>
public static class TimerUtils
{
    private static readonly Dictionary<int, GameTimer> _timers = [];
    private static int _id;

    public static int DelayCall(float duration, Action action)
    {
        int handle = ++_id;
        _timers[handle] = GameLoop.Current.Timers.Start(
            duration,
            () =>
            {
                _timers.Remove(handle);
                action();
            }
        )!;
        return handle;
    }

    public static int LoopCall(float interval, Action action, bool immediately = false)
    {
        if (immediately)
            action();
        int handle = ++_id;
        _timers[handle] = GameLoop.Current.Timers.Start(interval, action, repeat: true)!;
        return handle;
    }

    public static void RemoveTimer(int handle)
    {
        if (_timers.Remove(handle, out var timer))
            timer.Cancel();
    }
}
