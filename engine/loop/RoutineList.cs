/*
 * Keeps the running routines and steps each at most once per frame. Stopping one only marks it;
 * Step drops it from the list at the end of its pass.
 */
using System.Collections;

namespace GameEngine;

public sealed class RoutineList(Clock clock)
{
    private readonly List<Routine> _routines = [];

    internal Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps, clock);
        if (!owner.IsLive)
        {
            routine.Stop();
            return routine;
        }
        routine.Step();
        if (routine.IsRunning)
            _routines.Add(routine);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        foreach (var routine in _routines)
            if (ReferenceEquals(routine.Owner, owner))
                routine.Stop();
    }

    internal void Step()
    {
        int count = _routines.Count;
        // A routine started earlier in this frame, by a timer for example, already had its first
        // step in Start, so it is passed over until the next frame.
        for (int i = 0; i < count; i++)
            if (_routines[i] is { IsRunning: true } routine && routine.StartFrame != clock.Frame)
                routine.Step();
        _routines.RemoveAll(static routine => !routine.IsRunning);
    }
}
