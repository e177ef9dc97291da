/*
 * Drives one background HttpTransfer by polling it from Update. OnStart begins the transfer, and
 * OnUpdate either watches it or reports its end. OnStop cancels it and drops it, after which the
 * sizes read 0.
 */
namespace Ostrel.Core.Download;

/// <summary>Downloads over HTTP. Its time-out counts frame time in which no bytes arrived, the wait for the first one included.</summary>
public class DownloadAgentWebClient : DownloadAgentBase
{
    private HttpTransfer? _transfer;
    private ulong _lastSeenSize;
    private float _waitTime;
    private float _progressCheckTime;

    public override ulong DownloadedSize => _transfer?.DownloadedSize ?? 0;
    public override ulong TotalSize => _transfer?.TotalSize ?? 0;
    public override float Progress => TotalSize == 0 ? 0 : (float)DownloadedSize / TotalSize;

    protected override void OnStart()
    {
        (_lastSeenSize, _waitTime, _progressCheckTime) = (0, 0, 0);
        // The transfer starts on construction. A malformed address throws here, which Start turns
        // into a failure.
        _transfer = new(new(Task!.DownloadUrl), Task.DownloadPath);
    }

    protected override void OnStop()
    {
        _transfer?.Cancel();
        _transfer = null;
    }

    protected override void OnUpdate(float elapsedSeconds)
    {
        if (_transfer == null)
            return;
        if (!_transfer.IsDone)
            Watch(elapsedSeconds);
        else if (_transfer.Error is { } error)
            NotifyError(error.ToString());
        else
            NotifyComplete();
    }

    private void Watch(float elapsedSeconds)
    {
        _waitTime += elapsedSeconds;
        // A Timeout of 0 turns the limit off. Only a progress check that finds new bytes resets
        // the wait, so ProgressUpdateInterval must stay below Timeout.
        if (Timeout > 0 && _waitTime >= Timeout)
        {
            NotifyError("Download file Timeout.");
            return;
        }
        _progressCheckTime += elapsedSeconds;
        if (_progressCheckTime < ProgressUpdateInterval)
            return;
        _progressCheckTime = 0;
        if (DownloadedSize <= _lastSeenSize)
            return;
        _lastSeenSize = DownloadedSize;
        _waitTime = 0;
        NotifyUpdate();
    }
}
