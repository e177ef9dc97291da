using System.Runtime.CompilerServices;

namespace GameEngine;

public abstract partial class Tween
{
    private TaskCompletionSource? _end;

    /// <summary>
    /// Stops the tween and its sequence. With <paramref name="complete"/> it jumps to its end and runs its completion callbacks, unless it
    /// is endless.
    /// </summary>
    public void Kill(bool complete = false)
    {
        if (!IsRunning)
            return;
        if (complete && !_backAndForth && Target is not { IsDestroyed: true })
        {
            _previous?.Kill(complete: true);
            if (IsRunning)
                Complete();
            return;
        }
        (IsRunning, _isComplete) = (false, false);
        _previous?.Kill();
        _next?.Kill();
        Call(_killed);
        _end?.TrySetCanceled();
    }

    /// <summary>Stops the tween and restores the values from before its sequence began.</summary>
    public void Rewind()
    {
        if (!IsRunning)
            return;
        for (var tween = this; tween is not null; tween = tween._previous)
            if (tween._hasBegun)
                Guard.Run(tween, static t => t.Show(0));
        Kill();
    }

    /// <summary>Reverses the tween. It ends at its start value, without completing.</summary>
    public void PlayBack()
    {
        if (!IsRunning || _playsBack)
            return;
        if (WaitsForTurn)
        {
            _previous!.PlayBack();
            return;
        }
        Advance();
        _at = _delay + Part * _seconds;
        _backAndForth = false;
        _playsBack = true;
        if (!_hasBegun)
            Kill();
    }

    /// <summary>Awaits the completion. Killing the tween cancels the wait.</summary>
    public TaskAwaiter GetAwaiter()
    {
        if (_end is null)
        {
            _end = new();
            if (!IsRunning && _isComplete)
                _end.SetResult();
            else if (!IsRunning)
                _end.SetCanceled();
        }
        return _end.Task.GetAwaiter();
    }
}
