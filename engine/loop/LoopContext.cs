using System.Collections.Concurrent;

namespace GameEngine;

/// <summary>
/// The loop's synchronization context. An await resumes immediately when its task completes on the main thread, and at a fixed point of the
/// next frame when it completes on another thread.
/// </summary>
public sealed class LoopContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback, object?)> _posted = new();
    private readonly int _thread = Environment.CurrentManagedThreadId;

    public override void Post(SendOrPostCallback callback, object? state) => _posted.Enqueue((callback, state));

    public override void Send(SendOrPostCallback callback, object? state)
    {
        if (Environment.CurrentManagedThreadId == _thread)
        {
            callback(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(
            _ =>
            {
                try
                {
                    callback(state);
                }
                finally
                {
                    done.Set();
                }
            },
            null
        );
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    internal void Run()
    {
        // Callbacks posted during this loop wait for the next frame, or two that post each other would never end it.
        for (int waiting = _posted.Count; waiting > 0 && _posted.TryDequeue(out var work); waiting--)
            Guard.Run(work, static w => w.Item1(w.Item2));
    }
}
