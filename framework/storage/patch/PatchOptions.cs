namespace Ostrel.Core.Patch;

public class PatchOptions
{
    public string cdnUrl = "";

    /// <summary>The folder of this program below the CDN's address.</summary>
    public string? cdnDir = "";

    /// <summary>When empty, the version file is looked for in <see cref="cdnDir"/>.</summary>
    public string versionUrl = "";

    /// <summary>The patcher's own folder. It must lie in the user's folder, the only place on disk where manifests can be read.</summary>
    public string storagePath = "";
    public string versionFilename = "";
    public string manifestFilename = "";

    /// <summary>Wipes the storage folder when the program came with another engine version or with newer assets than it holds.</summary>
    public bool deleteCacheOutOfDate;

    /// <summary>Seconds without progress until a download fails.</summary>
    public float Timeout = float.MaxValue;
}
