/*
 * Maps each asset path to one Pool, which the indexer makes at first use. It supplies what the
 * pools share: the setting, the runners for asynchronous loads and a root object above their
 * holders. Create must run first, as it sets the factory, the setting and the runners. Update
 * counts its calls and now and then empties pools by rank and age.
 */
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.Coroutine;
using Ostrel.Core.SpawnPools.Loaders;

namespace Ostrel.Core.SpawnPools;

/// <summary>One pool of scene objects for each asset path. Created without a factory, it loads templates of the content.</summary>
public class SpawnPools : BaseObject<IGameObjectLoaderFactory?, SpawnPoolsSetting>, ISpawnPools
{
    public const string PoolName = "SpawnPools";

    private readonly Dictionary<string, Pool> _pools = [];
    private IGameObjectLoaderFactory _factory = null!;
    private SceneObject? _root;
    private int _updateCount;

    // Preloads have their own runners: one that took the last load runner would wait for its loads forever.
    private CoroutinePool? _preloadRunners;

    internal SpawnPoolsSetting Setting { get; private set; } = null!;
    internal CoroutinePool Runners { get; private set; } = null!;

    internal SceneObject Root =>
        _root != null ? _root : _root = new(PoolName) { SurvivesSceneChanges = true, Transform = { Position = Setting.RootPosition } };

    public virtual IPool? this[string assetPath] => _pools.GetValueOrDefault(assetPath) ?? AddPool(assetPath);

    public virtual void Update()
    {
        // With an interval of 600, 599 calls return here and the 600th collects.
        if (++_updateCount < Setting.GCInterval)
            return;
        _updateCount = 0;
        long frame = GameLoop.Current.Clock.Frame;
        int rank = 0;
        // Rank starts at 1 with the most spawned pool. With a Capacity of 40, the 41st is emptied
        // even if it was used in this frame, and one of the first 40 only when its age exceeds
        // LifeTime. An emptied pool stays registered and keeps its SpawnedTimes.
        foreach (var pool in _pools.Values.OrderByDescending(static pool => pool.SpawnedTimes))
            if (++rank > Setting.Capacity || frame - pool.LastUsedFrame > Setting.LifeTime)
                pool.Clear();
    }

    public virtual IPreloadAsyncRequest PreloadAsync(IEnumerable<string> assetPaths)
    {
        var request = new PreloadAsyncRequest();
        request.Create(this, assetPaths);
        // Preloads themselves have no limit; their loads still run on Runners and so keep to
        // AsyncUploadCount.
        request.Setup(_preloadRunners ??= new($"{PoolName}.Preload", int.MaxValue));
        return request;
    }

    /// <summary>Destroys all pools with their idle objects.</summary>
    public void Clear()
    {
        foreach (var pool in _pools.Values)
            pool.Destroy();
        _pools.Clear();
    }

    protected override void OnCreate(IGameObjectLoaderFactory? factory, SpawnPoolsSetting setting)
    {
        ArgumentNullException.ThrowIfNull(setting);
        _factory = factory ?? new DefaultGameObjectLoaderFromPathFactory();
        Setting = setting;
        Runners = new(PoolName, setting.AsyncUploadCount);
        _updateCount = 0;
    }

    protected override void OnDestroy()
    {
        // Pools go first, since their holders hang below the root that is destroyed last.
        Clear();
        Runners.Destroy();
        _preloadRunners?.Destroy();
        _root?.Destroy();
        (_preloadRunners, _root) = (null, null);
    }

    private Pool? AddPool(string assetPath)
    {
        var loader = _factory.CreateLoader();
        // Nothing is stored in this case, so the next access asks the factory again.
        if (loader is not IGameObjectLoaderFromPath fromPath)
            return null;
        // The loader needs its path before the pool can load with it.
        fromPath.Create(assetPath);
        var pool = new Pool();
        pool.Create(assetPath, this, loader);
        _pools.Add(assetPath, pool);
        // The new holder is already a child of the root, so with three pools the name reads
        // SpawnPools(3).
        Root.Name = $"{PoolName}({Root.Transform.ChildCount})";
        return pool;
    }
}
