using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Engine.Resource;

/// <summary>Assets that are loaded side by side before they are needed, and kept until they are released together.</summary>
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

    /// <summary>Failed ones count, too.</summary>
    public int CompleteCount { get; private set; }

    /// <summary>Names what could not be loaded; empty when all is there.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Ends when every load has ended. The loading screen hears of each.</summary>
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
