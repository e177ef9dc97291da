namespace Ostrel.Core.Download;

public readonly record struct DownloadEventArgs(int SerialId, object? UserData)
{
    /// <summary>The error text; set only on failure.</summary>
    public string? Error { get; init; }
    public ulong DownloadedSize { get; init; }

    /// <summary>The size that the server announced, or 0.</summary>
    public ulong TotalSize { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; init; }
}
