namespace Ostrel.Core.Download;

/// <summary>Runs one transfer at a time, and reports on it from <see cref="Start"/> and <see cref="Update"/>.</summary>
public interface IDownloadAgent
{
    DownloadTask? Task { get; }
    bool TaskDone { get; }

    /// <summary>The bytes that arrived between the last two updates.</summary>
    ulong DownloadedSizeDelta { get; }
    ulong DownloadedSize { get; }
    ulong TotalSize { get; }
    float Progress { get; }

    /// <summary>Seconds without progress until the transfer fails; 0 or less for never.</summary>
    float Timeout { get; set; }
    float ProgressUpdateInterval { get; set; }

    event Action<IDownloadAgent>? DownloadAgentStart;
    event Action<IDownloadAgent>? DownloadAgentUpdate;
    event Action<IDownloadAgent>? DownloadAgentSuccess;
    event Action<IDownloadAgent, string>? DownloadAgentFailure;

    void Start(DownloadTask task);

    /// <summary>Drops the task without a notification.</summary>
    void Stop();
    void Update(float elapsedSeconds);
}
