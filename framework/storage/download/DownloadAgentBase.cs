/*
 * Carries one download at a time and leaves the transfer itself to OnStart, OnUpdate and OnStop.
 * After Start, the owner must call Update repeatedly, and the subclass ends the task through
 * NotifyComplete or NotifyError. The task then stays set, with TaskDone true, until Stop frees the
 * agent.
 */
namespace Ostrel.Core.Download;

public abstract class DownloadAgentBase : IDownloadAgent
{
    private ulong _lastDownloadedSize;

    public event Action<IDownloadAgent>? DownloadAgentStart;
    public event Action<IDownloadAgent>? DownloadAgentUpdate;
    public event Action<IDownloadAgent>? DownloadAgentSuccess;
    public event Action<IDownloadAgent, string>? DownloadAgentFailure;

    public virtual DownloadTask? Task { get; protected set; }
    public virtual bool TaskDone { get; protected set; }
    public virtual ulong DownloadedSizeDelta { get; protected set; }
    public virtual float Timeout { get; set; }
    public virtual float ProgressUpdateInterval { get; set; }
    public abstract ulong DownloadedSize { get; }
    public abstract ulong TotalSize { get; }
    public abstract float Progress { get; }

    public virtual void Start(DownloadTask task)
    {
        Task = task;
        TaskDone = false;
        _lastDownloadedSize = 0;
        try
        {
            EnsureDownloadDirectory(task.DownloadPath);
            NotifyStart();
            // A listener may have removed the task.
            if (Task == task)
                OnStart();
        }
        catch (Exception error) when (Task == task)
        {
            // Reports a folder that cannot be made, a throwing start listener or a failing OnStart
            // as a failed download. If the task was removed meanwhile, the filter lets the
            // exception pass to the caller.
            NotifyError(error.ToString());
        }
    }

    public virtual void Stop()
    {
        // Cleared before OnStop, and no event is raised: stopping is silent.
        Task = null;
        DownloadedSizeDelta = 0;
        OnStop();
    }

    public virtual void Update(float elapsedSeconds)
    {
        if (Task == null)
            return;
        OnUpdate(elapsedSeconds);
        ulong size = DownloadedSize;
        // OnUpdate may have led a listener to stop the task, hence the second null check. Sizes
        // are unsigned, so a smaller one must give 0 instead of wrapping around; 1000 followed by
        // 1500 gives 500.
        DownloadedSizeDelta = Task != null && size > _lastDownloadedSize ? size - _lastDownloadedSize : 0;
        _lastDownloadedSize = size;
    }

    protected virtual void OnStart() { }

    protected virtual void OnStop() { }

    protected virtual void OnUpdate(float elapsedSeconds) { }

    protected void NotifyStart() => DownloadAgentStart?.Invoke(this);

    protected void NotifyUpdate() => DownloadAgentUpdate?.Invoke(this);

    protected void NotifyComplete() => End(() => DownloadAgentSuccess?.Invoke(this));

    protected void NotifyError(string error) => End(() => DownloadAgentFailure?.Invoke(this, error));

    private static void EnsureDownloadDirectory(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
    }

    /// <summary>Marks the task done even when a listener throws; otherwise the outcome would be reported again in every frame.</summary>
    private void End(Action notify)
    {
        try
        {
            notify();
        }
        finally
        {
            TaskDone = true;
        }
    }
}
