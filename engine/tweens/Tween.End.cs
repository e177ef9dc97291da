using System.Runtime.CompilerServices;

namespace GameEngine;

public abstract partial class Tween
{
    private TaskCompletionSource? _end;

    /// <summary>
    /// Ends it where it stands, or with its end shown and its completion called. An endless one has no end to show.
    /// Of a sequence, what came before ends in the same way.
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

    /// <summary>Ends it with everything as it was before its delay, and before the whole sequence.</summary>
    public void Rewind()
    {
        if (!IsRunning)
            return;
        for (var tween = this; tween is not null; tween = tween._previous)
            if (tween._hasBegun)
                Guard.Run(tween, static t => t.Show(0));
        Kill();
    }

    /// <summary>Turns round, goes back to the start in the time that it took to come here, and ends there without completion.</summary>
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

    /// <summary>Waits for its completion. When it is killed, the wait is cancelled.</summary>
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
