using GameEngine;

namespace Hotfix.Engine.Base.Components;

/// <summary>Caches the assets of one top view and its sub-views, and releases them together.</summary>
public sealed class AssetsPool : IAssetsPool
{
    private readonly Dictionary<string, AssetHandle> _assets;

    /// <summary>Uses the given map as its store, shared with the caller.</summary>
    public AssetsPool(Dictionary<string, AssetHandle>? preloads = null) => _assets = preloads ?? [];

    /// <summary>Takes over assets that are loaded already. Of two handles to one asset it keeps the later and releases the other.</summary>
    public AssetsPool(IEnumerable<AssetHandle> preloads)
        : this()
    {
        foreach (var handle in preloads.Distinct())
        {
            _assets.GetValueOrDefault(handle.Path)?.Release();
            _assets[handle.Path] = handle;
        }
    }

    public T? LoadAsset<T>(string path)
        where T : class
    {
        if (!_assets.TryGetValue(path, out var handle))
            _assets[path] = handle = GameLoop.Current.Assets.Load<T>(path);
        return handle.Get<T>();
    }

    public async Task<T?> LoadAssetAsync<T>(string path, CancellationToken token)
        where T : class
    {
        if (_assets.TryGetValue(path, out var known))
            return known.Get<T>();
        var handle = await GameLoop.Current.Assets.LoadAsync<T>(path);
        if (token.IsCancellationRequested)
        {
            handle.Release();
            throw new OperationCanceledException(token);
        }
        if (_assets.TryAdd(path, handle))
            return handle.Get<T>();
        Logger.Warning(LogTagDef.Game, "Asset {0} already loaded", path);
        handle.Release();
        return _assets[path].Get<T>();
    }

    public void RemoveAllAssets()
    {
        foreach (var handle in _assets.Values)
            handle.Release();
        _assets.Clear();
    }
}
