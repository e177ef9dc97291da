namespace Ostrel.Core.Patch;

/// <summary>One file of a manifest. The names are the keys in the JSON.</summary>
public class AssetInfo
{
    public string md5 = "";

    /// <summary>The path relative to both the storage folder and the CDN folder.</summary>
    public string fileName = "";
    public ulong size;
    public DownloadState downloadState;
}
