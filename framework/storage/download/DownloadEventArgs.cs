namespace Ostrel.Core.Download;

public readonly record struct DownloadEventArgs(int SerialId, object? UserData)
{
    /// <summary>Only with a failure.</summary>
    public string? Error { get; init; }
    public ulong DownloadedSize { get; init; }

    /// <summary>As the server announced it; 0 when it did not.</summary>
    public ulong TotalSize { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; init; }
}
