namespace GameEngine;

/// <summary>A running timer. Cancelling one that has ended does nothing.</summary>
public sealed class GameTimer
{
    internal Action? Completed;
    internal Action<float>? EachFrame;
    internal EngineObject? Owner;
    internal double Started;
    internal long Frame;
    internal bool Repeats,
        RealTime;

    public float Duration { get; internal init; }
    public bool IsRunning { get; internal set; } = true;

    public void Cancel() => IsRunning = false;
}
