/*
 * Shares a queue of downloads among a set of agents. AddDownload appends a task and enables the
 * component; each frame then adds up the speed and walks the agents, advancing those at work and
 * giving each free one the first waiting task. Events of the agents are turned into
 * DownloadEventArgs and passed on to the listeners of the manager and of the task. A frame that
 * finds neither running nor waiting work disables the component until the next AddDownload or
 * Resume.
 */
using GameEngine;

namespace Ostrel.Core.Download;

/// <summary>
/// Downloads files in the order in which they were added, three at a time, and reports on the main thread. Nothing is tried twice.
/// The component is enabled only while there is work.
/// </summary>
public sealed class DownloadManager : Component, IUpdated
{
    public const int DOWNLOAD_AGENT_COUNT = 3;

    private readonly List<IDownloadAgent> _agents = [];
    private readonly LinkedList<DownloadTask> _waitingTasks = [];
    private readonly DownloadSpeedCounter _speedCounter = new();

    public event Action<DownloadEventArgs>? DownloadStart;
    public event Action<DownloadEventArgs>? DownloadUpdate;
    public event Action<DownloadEventArgs>? DownloadSuccess;
    public event Action<DownloadEventArgs>? DownloadFailure;

    /// <inheritdoc cref="IDownloadAgent.Timeout"/>
    public float Timeout
    {
        get;
        set
        {
            // The initial value does not pass through this setter; AddDownloadAgent hands the
            // current value to a new agent.
            field = value;
            _agents.ForEach(agent => agent.Timeout = value);
        }
    } = 30;

    /// <summary>Seconds between two progress checks of a transfer.</summary>
    public float ProgressUpdateInterval
    {
        get;
        set
        {
            field = value;
            _agents.ForEach(agent => agent.ProgressUpdateInterval = value);
        }
    } = 0.1f;

    /// <summary>
    /// Setting this directly neither stops nor restarts the updates; Pause and Resume do that
    /// through Enabled.
    /// </summary>
    public bool IsPaused { get; set; }

    /// <summary>The download speed in bytes per second.</summary>
    public float Speed => Enabled ? _speedCounter.Speed : 0;
    public string FormattedSpeed => FormatSpeed(Speed);

    public static DownloadManager Create(string name) =>
        new SceneObject(name) { SurvivesSceneChanges = true }.AddComponent<DownloadManager>();

    /// <summary>
    /// The limit is 1048576 bytes: 1536 gives 1.5KB/s and 3145728 gives 3.0MB/s, with the decimal
    /// separator of the current culture.
    /// </summary>
    public static string FormatSpeed(float bytesPerSecond) =>
        bytesPerSecond < 1 << 20 ? $"{bytesPerSecond / 1024:#0.0}KB/s" : $"{bytesPerSecond / (1 << 20):#0.0}MB/s";

    /// <summary>
    /// An agent carries one task at a time, so each one added here allows one more parallel
    /// download than the agents made in OnAwake.
    /// </summary>
    public void AddDownloadAgent(IDownloadAgent agent)
    {
        agent.Timeout = Timeout;
        agent.ProgressUpdateInterval = ProgressUpdateInterval;
        agent.DownloadAgentStart += OnAgentStart;
        agent.DownloadAgentUpdate += OnAgentUpdate;
        agent.DownloadAgentSuccess += OnAgentSuccess;
        agent.DownloadAgentFailure += OnAgentFailure;
        _agents.Add(agent);
    }

    /// <summary>Queues a download, which starts in a later frame. The queue is worked even if the manager was paused.</summary>
    public DownloadTask AddDownload(string path, string url, object? userData = null)
    {
        Enabled = true;
        return _waitingTasks.AddLast(new DownloadTask(path, url, userData)).Value;
    }

    /// <summary>
    /// Also finds a task that has just ended, until its agent is freed in the next frame; null for
    /// an unknown id.
    /// </summary>
    public DownloadTask? GetDownload(int serialId) => AgentOf(serialId)?.Task ?? WaitingTask(serialId);

    /// <summary>Cancels a download without a notification.</summary>
    public void RemoveDownload(int serialId)
    {
        if (WaitingTask(serialId) is { } task)
            _waitingTasks.Remove(task);
        else
            AgentOf(serialId)?.Stop();
    }

    /// <summary>Cancels all downloads without notifications.</summary>
    public void RemoveAllDownloads()
    {
        _waitingTasks.Clear();
        _agents.ForEach(static agent => agent.Stop());
        Enabled = false;
    }

    /// <summary>Running transfers go on, but nothing is reported and nothing new starts.</summary>
    public void Pause()
    {
        if (!IsPaused)
            (IsPaused, Enabled) = (true, false);
    }

    /// <summary>
    /// Enables the component even when nothing is queued; the next update then disables it again.
    /// </summary>
    public void Resume()
    {
        if (IsPaused)
            (IsPaused, Enabled) = (false, true);
    }

    void IUpdated.Update()
    {
        float elapsed = GameLoop.Current.Clock.RealDelta;
        // Must come before the agents are updated: it counts the deltas of the previous frame,
        // which the agents then overwrite or clear, so the last bytes of a finished download are
        // counted too.
        UpdateDownloadSpeed(elapsed);
        UpdateDownloadAgent(elapsed);
    }

    protected override void OnAwake()
    {
        for (int i = 0; i < DOWNLOAD_AGENT_COUNT; i++)
            AddDownloadAgent(new DownloadAgentWebClient());
    }

    protected override void OnDestroyed() => _agents.ForEach(static agent => agent.Stop());

    private IDownloadAgent? AgentOf(int serialId) => _agents.Find(agent => agent.Task?.SerialId == serialId);

    private DownloadTask? WaitingTask(int serialId) => _waitingTasks.FirstOrDefault(task => task.SerialId == serialId);

    private void UpdateDownloadSpeed(float elapsed)
    {
        foreach (var agent in _agents)
            _speedCounter.AddDownloadSize(agent.DownloadedSizeDelta);
        _speedCounter.Update(elapsed);
    }

    private void UpdateDownloadAgent(float elapsed)
    {
        // Stays true in a frame where a task ends or fails to start, so that another frame follows
        // to free its agent. Listeners are called from Update and Start, which both count as work,
        // so a download that a listener adds does not end up in a disabled manager.
        bool busy = false;
        // A listener may pause or destroy the manager during this loop.
        for (int i = 0; i < _agents.Count && IsLive; i++)
        {
            var agent = _agents[i];
            if (agent is { Task: not null, TaskDone: false })
            {
                agent.Update(elapsed);
                busy = true;
                continue;
            }
            // A task that is done still occupies its agent; Stop releases the transfer before the
            // next task starts in the same frame.
            if (agent.Task != null)
                agent.Stop();
            busy |= StartAnotherTask(agent);
        }
        if (!busy)
            Enabled = false;
    }

    private bool StartAnotherTask(IDownloadAgent agent)
    {
        if (_waitingTasks.First?.Value is not { } task)
            return false;
        // Taken out before Start, whose listeners may change the queue or throw; the task is not
        // started a second time.
        _waitingTasks.RemoveFirst();
        agent.Start(task);
        return true;
    }

    private void OnAgentStart(IDownloadAgent agent) => Notify(ArgsOf(agent), DownloadStart, agent.Task!.NotifyStart);

    private void OnAgentUpdate(IDownloadAgent agent) => Notify(ProgressOf(agent), DownloadUpdate, agent.Task!.NotifyUpdate);

    /// <summary>
    /// An agent reports progress 0 when the server gave no size, so success sets 1 explicitly.
    /// </summary>
    private void OnAgentSuccess(IDownloadAgent agent) =>
        Notify(ProgressOf(agent) with { Progress = 1 }, DownloadSuccess, agent.Task!.NotifySuccess);

    /// <summary>
    /// Built without the progress values, so the sizes and the progress are 0 in a failure.
    /// </summary>
    private void OnAgentFailure(IDownloadAgent agent, string error) =>
        Notify(ArgsOf(agent) with { Error = error }, DownloadFailure, agent.Task!.NotifyFailure);

    private static DownloadEventArgs ArgsOf(IDownloadAgent agent) => new(agent.Task!.SerialId, agent.Task.UserData);

    private static DownloadEventArgs ProgressOf(IDownloadAgent agent) =>
        ArgsOf(agent) with
        {
            DownloadedSize = agent.DownloadedSize,
            TotalSize = agent.TotalSize,
            Progress = agent.Progress,
        };

    /// <summary>
    /// The arguments and the task's delegate are bound before the first call, so the task's
    /// listeners are still told when a manager listener removes the download. If a manager listener
    /// throws, they are not.
    /// </summary>
    private static void Notify(DownloadEventArgs args, Action<DownloadEventArgs>? ofManager, Action<DownloadEventArgs> ofTask)
    {
        ofManager?.Invoke(args);
        ofTask(args);
    }
}
