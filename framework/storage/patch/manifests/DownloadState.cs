namespace Ostrel.Core.Patch;

public enum DownloadState
{
    UNSTARTED = 0,
    DOWNLOADING = 1,

    /// <summary>Transferred, but not yet validated.</summary>
    DOWNLOADED = 2,

    /// <summary>Validated, or unchanged.</summary>
    SUCCEED = 3,
}
