namespace GameEngine;

/// <summary>
/// Work on other threads that the game waits for, such as a request. Results arrive at the beginning of a later frame, in the order in
/// which the work was started. A test that lets all work end between two frames therefore gets the same game every time.
/// </summary>
public sealed class BackgroundWork
{
    private readonly List<(Task Work, Action Deliver)> _started = [];

    /// <summary>Results that the game still waits for.</summary>
    public int Awaited => _started.Count;

    /// <summary>Work that has not ended yet.</summary>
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
