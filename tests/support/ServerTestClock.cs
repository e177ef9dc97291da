using GameEngine;

namespace Tests;

/// <summary>The server's view of the game's stepped clock, so that delayed replies wait in game time.</summary>
internal sealed class ServerTestClock(HeadlessTime time) : TimeProvider
{
    private readonly List<Alarm> _alarms = [];

    /// <summary>The total length of all frames. Unlike the wall clock it is never set back.</summary>
    private TimeSpan _played;

    public int HeldAnswers
    {
        get
        {
            lock (_alarms)
                return _alarms.Count;
        }
    }

    public override DateTimeOffset GetUtcNow() => time.GetUtcNow();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(_alarms, _played + dueTime, () => callback(state));
        lock (_alarms)
            _alarms.Add(alarm);
        return alarm;
    }

    public void BeginFrame(float seconds) => _played += TimeSpan.FromSeconds(seconds);

    public void ReleaseDueAnswers()
    {
        Alarm[] due;
        lock (_alarms)
            due = _alarms.Count == 0 ? [] : [.. _alarms.Where(alarm => alarm.Due <= _played)];
        foreach (var alarm in due)
        {
            alarm.Dispose();
            ThreadPool.QueueUserWorkItem(_ => alarm.Ring());
        }
    }

    private sealed class Alarm(List<Alarm> all, TimeSpan due, Action ring) : ITimer
    {
        public TimeSpan Due => due;

        public void Ring() => ring();

        public bool Change(TimeSpan dueTime, TimeSpan period) => throw new NotSupportedException();

        public void Dispose()
        {
            lock (all)
                all.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
