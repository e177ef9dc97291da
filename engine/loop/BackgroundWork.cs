namespace GameEngine;

/// <summary>
/// Runs work, such as a request, on other threads. Results are delivered at the start of a later frame in the order in which the work was
/// started, so a test that lets all work finish between frames is deterministic.
/// </summary>
public sealed class BackgroundWork
{
    private readonly List<(Task Work, Action Deliver)> _started = [];

    /// <summary>The number of results that have not been delivered yet.</summary>
    public int Awaited => _started.Count;

    /// <summary>The number of tasks that are still running.</summary>
    public int Running => _started.Count(static entry => !entry.Work.IsCompleted);

    public Task<T> Run<T>(Func<Task<T>> work)
    {
        var result = new TaskCompletionSource<T>();
        var running = Task.Run(work);
        _started.Add((running, () => result.SetFromTask(running)));
        return result.Task;
    }

    public Task<T> Run<T>(Func<T> work) => Run(() => Task.FromResult(work()));

    public Task Run(Action work) =>
        Run(() =>
        {
            work();
            return true;
        });

    internal void Step()
    {
        for (int i = 0, left = _started.Count; left > 0; left--)
        {
            var (work, deliver) = _started[i];
            if (!work.IsCompleted)
            {
                i++;
                continue;
            }
            _started.RemoveAt(i);
            Guard.Run(deliver);
        }
    }
}
