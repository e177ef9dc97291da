using GameEngine;
using Hotfix.Game.UI.Common.Permanent;

namespace Hotfix.Engine.Resource;

/// <summary>Loads a list of assets in parallel and holds them until they are released together.</summary>
public sealed class PreloadAssets
{
    private readonly Dictionary<string, PreloadInfo> _requested = [];
    private readonly List<AssetHandle> _handles = [];

    private PreloadAssets(IEnumerable<PreloadInfo> infos)
    {
        foreach (var info in infos)
            if (!_requested.TryAdd(info.AssetPath, info))
                Logger.Warning(LogTagDef.Game, "Path:{0} type:{1} already preload", info.AssetPath, info.AssetType);
    }

    public int TotalCount => _requested.Count;

    /// <summary>The number of finished loads, including failed ones.</summary>
    public int CompleteCount { get; private set; }

    /// <summary>Names the assets that failed to load; empty on success.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Completes when all loads have finished. Each finished load is reported to the loading screen.</summary>
    public static async Task<PreloadAssets> PreloadAssetsAsync(IEnumerable<PreloadInfo> infos)
    {
        var preloader = new PreloadAssets(infos);
        preloader.SendLoadingEvent();
        preloader._handles.AddRange(await Task.WhenAll(preloader._requested.Values.Select(preloader.Preload)));
        string failed = string.Concat(preloader._handles.Where(handle => handle.Error.Length > 0).Select(handle => handle.Path));
        if (failed.Length > 0)
            preloader.Error = "Preload failed: " + failed;
        return preloader;
    }

    public void ReleaseAllAssets()
    {
        foreach (var handle in _handles)
            handle.Release();
        _handles.Clear();
    }

    private Task<AssetHandle> Preload(PreloadInfo info) =>
        GameLoop.Current.Assets.LoadAsync(
            info.AssetPath,
            info.AssetType,
            _ =>
            {
                CompleteCount++;
                SendLoadingEvent();
            }
        );

    private void SendLoadingEvent() =>
        GameEvents.Dispatch(EventIdDef.UILoadingChange, new LoadingContext(LoadingType.Prefab, TotalCount, CompleteCount));
}
