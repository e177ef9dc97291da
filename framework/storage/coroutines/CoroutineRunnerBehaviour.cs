using System.Collections;
using GameEngine;

namespace Ostrel.Core.Coroutine;

/// <summary>Runs one task of a pool at a time. It is idle while it is stopped.</summary>
public sealed class CoroutineRunnerBehaviour : Component
{
    private CoroutineTask _task;
    private CoroutineState _state = CoroutineState.Stopped;

    /// <summary>Not called for a task that was stopped.</summary>
    public Action<CoroutineTask>? OnFinished { get; set; }
    public int RunnerId { get; set; }
    public int TaskHandle => _task.Handle;
    public bool IsRunning => Has(CoroutineState.Running);
    public bool IsPause => Has(CoroutineState.Paused);
    public bool IsStopped => Has(CoroutineState.Stopped);
    public bool IsFinished => Has(CoroutineState.Finished);

    /// <summary>The task's first step runs inside this call.</summary>
    public void CoStart(CoroutineTask task)
    {
        if (IsRunning)
            throw new CoroutinePoolInvalidStateException("Coroutine is running, cannot start another task!");
        _task = task;
        _state = CoroutineState.Running;
        StartRoutine(RunTask(task));
    }

    public void CoStop()
    {
        MarkStopped();
        StopAllRoutines();
    }

    /// <summary>Only sets the flag: a task that has begun runs on.</summary>
    public void Pause() => _state |= CoroutineState.Paused;

    public void UnPause() => _state &= ~CoroutineState.Paused;

    public void Reset() => _state = CoroutineState.None;

    private bool Has(CoroutineState flag) => (_state & flag) != 0;

    private void MarkStopped() => _state = _state & ~CoroutineState.Running | CoroutineState.Stopped;

    private IEnumerator RunTask(CoroutineTask task)
    {
        // The task is a routine of its own, so that an error ends only the task and the runner becomes idle again.
        if (task.Task != null)
            yield return StartRoutine(task.Task);
        _state |= CoroutineState.Finished;
        MarkStopped();
        _task = default;
        OnFinished?.Invoke(task);
    }
}
