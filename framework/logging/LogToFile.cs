using System.Collections.Concurrent;
using System.Globalization;
using Ostrel.Core.Base;

namespace Ostrel.Core.Loggers;

/// <summary>Appends lines to a file in batches from a background task, so that logging never waits for the disk.</summary>
public class LogToFile : BaseObject<string>
{
    public const int WaitForMilliseconds = 10000;

    /// <summary>Each run starts a new log file; this many older files are kept.</summary>
    public const int KeptFiles = 9;

    private readonly ConcurrentQueue<string> _logQueue = new();
    private readonly Lock _lockObject = new();
    private CancellationTokenSource _cancellationTokenSource = new();
    private Task _task = Task.CompletedTask;
    private string _logPath = "";

    public bool AppendTimestamp { get; set; }
    public string AppendTimestampFormat { get; set; } = "[yyyy-MM-dd HH:mm:ss.fff] ";

    public void AppendText(string value) =>
        _logQueue.Enqueue(AppendTimestamp ? DateTime.Now.ToString(AppendTimestampFormat, CultureInfo.InvariantCulture) + value : value);

    protected override void OnCreate(string path)
    {
        _logPath = Path.GetFullPath(path);
        _cancellationTokenSource = new();
        _task = Task.Run(() => WritePeriodically(_cancellationTokenSource.Token));
    }

    protected override void OnDestroy()
    {
        _cancellationTokenSource.Cancel();
        _task.Wait();
        _cancellationTokenSource.Dispose();
        WriteQueuedLines();
    }

    private async Task WritePeriodically(CancellationToken cancellation)
    {
        DeleteOldFiles();
        while (!cancellation.IsCancellationRequested)
        {
            WriteQueuedLines();
            await Task.Delay(WaitForMilliseconds, cancellation).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    private void DeleteOldFiles()
    {
        try
        {
            var earlier = new FileInfo(_logPath).Directory!.EnumerateFiles("*.log").Where(file => file.FullName != _logPath);
            foreach (var file in earlier.OrderByDescending(file => file.LastWriteTimeUtc).Skip(KeptFiles))
                file.Delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The folder does not exist yet, or a file is in use; the next run tries again.
        }
    }

    /// <summary>A write error drops this batch only, and the next batch is tried again.</summary>
    private void WriteQueuedLines()
    {
        lock (_lockObject)
            try
            {
                if (_logQueue.IsEmpty)
                    return;
                Directory.CreateDirectory(Path.GetDirectoryName(_logPath)!);
                File.AppendAllLines(_logPath, TakeQueuedLines());
            }
            catch (Exception exception)
            {
                _logQueue.Clear();
                Console.Error.WriteLine($"The log file cannot be written: {exception.Message}");
            }
    }

    private IEnumerable<string> TakeQueuedLines()
    {
        while (_logQueue.TryDequeue(out string? line))
            yield return line;
    }
}
