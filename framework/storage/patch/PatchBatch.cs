namespace Ostrel.Core.Patch;

/// <summary>The files of one batch of downloads and their progress.</summary>
internal sealed class PatchBatch(List<AssetInfo> units)
{
    private readonly Dictionary<string, ulong> _downloadedSize = [];
    private int _succeeded;

    public List<AssetInfo> Units => units;

    /// <summary>The files whose download or validation failed.</summary>
    public List<AssetInfo> Failed { get; } = [];
    public bool IsOver => _succeeded + Failed.Count >= units.Count;
    public ulong DownloadedSize { get; private set; }
    public float PercentByFile => (float)_succeeded / units.Count;

    /// <summary>Returns at least 1, because the progress is divided by it.</summary>
    public ulong CalculateTotalSize() => Math.Max(1, units.Aggregate(0UL, (sum, asset) => sum + asset.size));

    public void Received(AssetInfo asset, ulong bytes)
    {
        DownloadedSize = DownloadedSize - _downloadedSize.GetValueOrDefault(asset.fileName) + bytes;
        _downloadedSize[asset.fileName] = bytes;
    }

    public void Succeeded(AssetInfo asset)
    {
        Received(asset, asset.size);
        _succeeded++;
    }
}
