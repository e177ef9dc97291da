using System.Collections;

namespace GameEngine;

/// <summary>Something a routine can wait for by yielding it.</summary>
public interface IKeepsWaiting
{
    bool KeepsWaiting { get; }
}

/// <summary>Yielded by a routine to wait for this many seconds of game time.</summary>
public sealed class WaitForSeconds(float seconds)
{
    public float Seconds => seconds;
}

/// <summary>
/// A coroutine. It can yield null to wait for the next frame, a <see cref="WaitForSeconds"/>, another routine or enumerator, or an
/// <see cref="IKeepsWaiting"/>.
/// </summary>
public sealed class Routine : IKeepsWaiting
{
    private readonly Stack<IEnumerator> _steps = new();
    private readonly Clock _clock;
    private double _until;
    private object? _waitsFor;
    internal readonly long StartFrame;

    internal Routine(Component owner, IEnumerator steps, Clock clock)
    {
        Owner = owner;
        _clock = clock;
        StartFrame = clock.Frame;
        _steps.Push(steps);
    }

    internal Component Owner { get; }
    public bool IsRunning { get; private set; } = true;
    public bool KeepsWaiting => IsRunning;

    /// <summary>Also stops the routine that this one is waiting for.</summary>
    public void Stop()
    {
        IsRunning = false;
        (_waitsFor as Routine)?.Stop();
    }

    internal void Step()
    {
        if (_waitsFor is IKeepsWaiting { KeepsWaiting: true } || _clock.Time < _until - 1e-5)
            return;
        _waitsFor = null;
        while (IsRunning && _steps.TryPeek(out var steps))
        {
            if (!MoveNext(steps))
            {
                _steps.TryPop(out _);
                continue;
            }
            switch (steps.Current)
            {
                case IEnumerator nested:
                    _steps.Push(nested);
                    continue;
                case IKeepsWaiting { KeepsWaiting: false }:
                    continue;
                case WaitForSeconds wait:
                    _until = _clock.Time + wait.Seconds;
                    break;
                default:
                    _waitsFor = steps.Current;
                    break;
            }
            return;
        }
        IsRunning = false;
    }

    private bool MoveNext(IEnumerator steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception error)
        {
            Guard.Report(error, Owner);
            IsRunning = false;
            return false;
        }
    }
}
