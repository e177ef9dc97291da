namespace Ostrel.Core.Patch;

/// <summary>One file of a manifest. The names are the keys in the JSON.</summary>
public class AssetInfo
{
    public string md5 = "";

    /// <summary>Below the storage folder, and below the folder on the CDN.</summary>
    public string fileName = "";
    public ulong size;
    public DownloadState downloadState;
}
