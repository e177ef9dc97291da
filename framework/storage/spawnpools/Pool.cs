/*
 * Keeps the idle objects of one asset path in a queue and asks its loader for a new one only when
 * the queue yields none. Spawn and SpawnAsync both lead to OnGet, which counts the use and shows
 * the object; with SpawnAsync this waits until the object is first taken from the request. Recycle
 * checks the object's PoolObjectIdentity, queues the object and hides it below the holder. Create
 * must come first, because it sets the loader and the registry, whose setting and runners are used
 * here.
 */
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.Loggers;
using Ostrel.Core.SpawnPools.Loaders;

namespace Ostrel.Core.SpawnPools;

/// <inheritdoc cref="IPool"/>
public class Pool : BaseObject<string, SpawnPools, IGameObjectLoader>, IPool
{
    /// <summary>
    /// First in, first out. An entry may turn out to be null when it is dequeued, so both places
    /// that dequeue test for it.
    /// </summary>
    private readonly Queue<SceneObject> _idle = [];
    private string _name = "";
    private SpawnPools _registry = null!;
    private IGameObjectLoader _loader = null!;
    private SceneObject _holder = null!;
    /// <summary>
    /// Raised before use, so the first object of this pool gets 1; other pools count on their own.
    /// </summary>
    private int _lastId;

    public virtual int Count => _idle.Count;
    public int SpawnedTimes { get; private set; }
    internal long LastUsedFrame { get; private set; }

    public virtual SceneObject? Spawn() => Spawn(null);

    public virtual SceneObject? Spawn(IReadOnlyList<Type>? additional)
    {
        var item = TryGetFromPool();
        // A new object goes through the same steps as in SpawnAsync: OnLoaded hides it, then OnGet
        // shows it.
        if (item == null)
            OnLoaded(item = _loader.Load(), additional);
        OnGet(item);
        return item;
    }

    public virtual ILoaderAsyncRequest SpawnAsync() => SpawnAsync(null);

    public virtual ILoaderAsyncRequest SpawnAsync(IReadOnlyList<Type>? additional)
    {
        // An idle object leaves the queue here, so Count drops at the call and not when the object
        // is taken.
        var request = TryGetFromPool() is { } idle ? LoadAsyncRequestOnLoaded.Create(idle) : _loader.LoadAsync();
        // Set after the request was created, because its creation clears these three properties,
        // and before the runners get it.
        request.AdditionalSnapshotTypes = additional;
        request.OnLoadCallback = OnLoaded;
        request.OnGetGameObject = OnGet;
        request.Setup(_registry.Runners);
        return request;
    }

    public virtual void Recycle(SceneObject? item)
    {
        // A second recycle is only logged: the object still lies in the queue, and destroying it
        // would leave a dead entry there.
        if (item == null)
            Logger.Error("Item to recycle cannot be null!");
        else if (item.GetComponent<PoolObjectIdentity>() is { IsPooling: true })
            Logger.Error("Object is recycled already: {0}", item.Name);
        else if (!ObjectPreprocessBeforeRecycle(item))
            item.Destroy();
        else
        {
            _idle.Enqueue(item);
            ObjectPostprocessAfterRecycle(item);
        }
    }

    public void Clear()
    {
        // Reaches idle objects only; those handed out are not in the queue.
        while (_idle.TryDequeue(out var item))
        {
            if (item == null)
                continue;
            // Must precede Destroy: IsPooling is still true, so without the Destroyed mark the
            // identity would warn of a destruction outside the pool.
            ObjectPreprocessBeforeDestroy(item);
            item.Destroy();
        }
    }

    protected override void OnCreate(string name, SpawnPools registry, IGameObjectLoader loader)
    {
        (_name, _registry, _loader) = (name, registry, loader);
        _holder = new($"Pool({name})", registry.Root.Transform);
        // Starts the age at creation. With a LifeTime of 9000, a pool made at frame 20000 and not
        // used counts as too old from frame 29001.
        LastUsedFrame = GameLoop.Current.Clock.Frame;
    }

    protected override void OnDestroy()
    {
        // Comes before the holder goes, since the idle objects are its children and must be marked
        // first.
        Clear();
        _holder.Destroy();
    }

    protected virtual void ObjectPreprocessBeforeReturn(SceneObject item)
    {
        // In Position mode this step alone brings the object back, as SetShown does nothing there.
        item.Transform.SetParent(null, keepWorld: false);
        SetShown(item, true);
        var identity = item.GetComponent<PoolObjectIdentity>();
        // True only the first time an object is handed out; the identity then stays on it through
        // later recycling.
        if (identity == null)
        {
            identity = item.AddComponent<PoolObjectIdentity>();
            (identity.AssetPath, identity.UniqueId) = (_name, ++_lastId);
        }
        identity.IsPooling = false;
    }

    /// <summary>Whether the object may be pooled.</summary>
    protected virtual bool ObjectPreprocessBeforeRecycle(SceneObject item)
    {
        if (item.GetComponent<PoolObjectIdentity>() is not { } identity)
        {
            Logger.Error("Not a valid pool object: {0}", item.Name);
            return false;
        }
        if (identity.AssetPath != _name)
        {
            Logger.Error("Object to recycle does not match the pool name, require: {0}, get: {1}", _name, identity.AssetPath);
            return false;
        }
        // Set before the object is queued; Recycle reads it to refuse the same object twice.
        identity.IsPooling = true;
        return true;
    }

    protected virtual void ObjectPostprocessAfterRecycle(SceneObject item)
    {
        item.Transform.SetParent(_holder.Transform, keepWorld: false);
        SetShown(item, false);
    }

    protected virtual void ObjectPreprocessBeforeDestroy(SceneObject item)
    {
        if (item.GetComponent<PoolObjectIdentity>() is not { } identity)
            return;
        identity.Destroyed = true;
        identity.Destroy();
    }

    private SceneObject? TryGetFromPool()
    {
        // Skips dead entries: a queue of null, null and a live object logs two warnings and
        // returns the third.
        while (_idle.TryDequeue(out var item))
        {
            if (item != null)
                return item;
            Logger.Warning("Spawn object from pool, but obj == null, DONT destroy managed object outside the pool!");
        }
        return null;
    }

    private void OnLoaded(SceneObject? item, IReadOnlyList<Type>? additional)
    {
        if (item == null)
            Logger.Warning("Load gameObject callback, but target == null, pool name: {0}", _name);
        else
            SetShown(item, false);
    }

    private void OnGet(SceneObject? item)
    {
        // Also counts when the load gave nothing, so failed spawns raise the pool's rank in a
        // collection as well.
        SpawnedTimes++;
        LastUsedFrame = GameLoop.Current.Clock.Frame;
        if (item == null)
            Logger.Warning("Get gameObject callback, but target == null, pool name: {0}", _name);
        else
            ObjectPreprocessBeforeReturn(item);
    }

    private void SetShown(SceneObject item, bool shown)
    {
        // Position mode needs no switch, because the holder's far root hides the object.
        var hiddenType = _registry.Setting.HiddenType;
        if (hiddenType == PoolObjectHiddenType.Deactive)
            item.Active = shown;
        else if (hiddenType != PoolObjectHiddenType.Position)
            throw new ArgumentOutOfRangeException($"Unknown hidden type: {hiddenType}");
    }
}
