namespace Ostrel.Core.Download;

/// <summary>
/// One GET into a file, on threads of the pool, polled by the main thread. Each transfer has its own state, so a cancelled one
/// cannot disturb the next.
/// </summary>
internal sealed class HttpTransfer
{
    private const string UserAgent = "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko)";

    // The download agent enforces the timeout, in frame time.
    private static readonly HttpClient Client = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly CancellationTokenSource _cancellation = new();
    private readonly Lock _fileLock = new();
    private readonly Task _work;
    private FileStream? _file;
    private ulong _downloadedSize;
    private ulong _totalSize;

    public HttpTransfer(Uri url, string path) => _work = Task.Run(() => Run(url, path));

    public ulong DownloadedSize => Interlocked.Read(ref _downloadedSize);
    public ulong TotalSize => Interlocked.Read(ref _totalSize);
    public bool IsDone => _work.IsCompleted;

    /// <summary>Valid once the transfer is done.</summary>
    public Exception? Error { get; private set; }

    /// <summary>When this returns, the file is closed and will not be touched again: another transfer may take it over at once.</summary>
    public void Cancel()
    {
        _cancellation.Cancel();
        CloseFile();
    }

    private async Task Run(Uri url, string path)
    {
        var token = _cancellation.Token;
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, url);
            request.Headers.UserAgent.ParseAdd(UserAgent);
            using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, token);
            response.EnsureSuccessStatusCode();
            Interlocked.Exchange(ref _totalSize, (ulong)(response.Content.Headers.ContentLength ?? 0));
            await Save(await response.Content.ReadAsStreamAsync(token), path, token);
        }
        catch (Exception error)
        {
            Error = error;
        }
        CloseFile();
    }

    private async Task Save(Stream body, string path, CancellationToken token)
    {
        lock (_fileLock)
        {
            token.ThrowIfCancellationRequested();
            // The file is unbuffered, so that closing it writes nothing and cannot fail.
            _file = new(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        }
        byte[] chunk = new byte[1 << 16];
        for (int count; (count = await body.ReadAsync(chunk, token)) > 0; )
        {
            lock (_fileLock)
                _file.Write(chunk, 0, count);
            Interlocked.Add(ref _downloadedSize, (ulong)count);
        }
    }

    private void CloseFile()
    {
        lock (_fileLock)
            _file?.Dispose();
    }
}
