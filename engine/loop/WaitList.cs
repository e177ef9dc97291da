/*
 * Holds tasks that the loop completes, in two lists: Step ends the time and frame waits, EndFrame
 * those for the end of a frame. A wait is added with its due time and frame, and leaves its list
 * in the first pass that finds it due or cancelled.
 */
namespace GameEngine;

/// <summary>The pending waits of <see cref="Wait"/>. Each costs one comparison per frame.</summary>
public sealed class WaitList(Clock clock)
{
    private sealed class Pending(double time, long frame, CancellationToken token)
    {
        public readonly TaskCompletionSource Source = new();
        public readonly CancellationToken Token = token;
        public CancellationTokenRegistration Hook;

        /// <summary>
        /// Both limits must be met: a wait of 0 seconds begun in frame 7 has reached its time at
        /// once, but ends in frame 8.
        /// </summary>
        public bool IsDue(Clock clock) => clock.Time >= time - 1e-5 && clock.Frame >= frame;
    }

    private readonly List<Pending> _pending = [];
    private readonly List<Pending> _endOfFrame = [];

    internal Task Time(double seconds, CancellationToken token) => Add(_pending, clock.Time + seconds, clock.Frame + 1, token);

    internal Task Frames(int count, CancellationToken token) => Add(_pending, 0, clock.Frame + Math.Max(1, count), token);

    internal Task EndOfFrame(CancellationToken token) => Add(_endOfFrame, 0, 0, token);

    private static Task Add(List<Pending> list, double time, long frame, CancellationToken token)
    {
        if (token.IsCancellationRequested)
            return Task.FromCanceled(token);
        var pending = new Pending(time, frame, token);
        list.Add(pending);
        pending.Hook = token.UnsafeRegister(static p => ((Pending)p!).Source.TrySetCanceled(((Pending)p).Token), pending);
        return pending.Source.Task;
    }

    internal void Step() => Complete(_pending);

    internal void EndFrame() => Complete(_endOfFrame);

    private void Complete(List<Pending> list)
    {
        // Completing a source can run its continuation at once, and that may add waits. They lie
        // beyond this count and are left for a later pass.
        int count = list.Count;
        bool ended = false;
        for (int i = 0; i < count; i++)
        {
            var pending = list[i];
            if (!pending.Source.Task.IsCompleted && !pending.IsDue(clock))
                continue;
            ended = true;
            pending.Hook.Dispose();
            pending.Source.TrySetResult();
        }
        if (ended)
            list.RemoveAll(static p => p.Source.Task.IsCompleted);
    }
}
