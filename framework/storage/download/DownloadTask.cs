/*
 * Describes a download by its target path, address and caller's data, which stay fixed after
 * construction. The manager raises the events through the Notify methods, and callers use SerialId
 * to find or remove the task.
 */
namespace Ostrel.Core.Download;

/// <summary>One file to download. Its notifications come on the main thread, after those of the manager.</summary>
public class DownloadTask(string downloadPath, string downloadUrl, object? userData)
{
    private static int _serial;

    public event Action<DownloadEventArgs>? DownloadStart;
    public event Action<DownloadEventArgs>? DownloadUpdate;
    public event Action<DownloadEventArgs>? DownloadSuccess;
    public event Action<DownloadEventArgs>? DownloadFailure;

    /// <summary>
    /// Counts up from 0 across all managers; the increment is not atomic, so create tasks on one
    /// thread.
    /// </summary>
    public int SerialId { get; } = _serial++;
    public string DownloadPath => downloadPath;
    public string DownloadUrl => downloadUrl;
    public object? UserData => userData;

    public void NotifyStart(DownloadEventArgs args) => DownloadStart?.Invoke(args);

    public void NotifyUpdate(DownloadEventArgs args) => DownloadUpdate?.Invoke(args);

    public void NotifySuccess(DownloadEventArgs args) => DownloadSuccess?.Invoke(args);

    public void NotifyFailure(DownloadEventArgs args) => DownloadFailure?.Invoke(args);
}
