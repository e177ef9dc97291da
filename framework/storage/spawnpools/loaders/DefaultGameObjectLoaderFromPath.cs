/*
 * Makes scene objects from the prefab at one path, either directly in Load or over several steps
 * through a reused request. Both ways first check that the content has the path, and both end in
 * Instantiate, which ties the asset handle to the new object. Create must set the path before
 * either is called.
 */
using System.Collections;
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>Makes objects from a template of the content. Each object holds the template's pictures for as long as it lives.</summary>
public class DefaultGameObjectLoaderFromPath : BaseObject<string>, IGameObjectLoader, IGameObjectLoaderFromPath
{
    private string _path = "";

    public SceneObject Load() => Instantiate(AssetsWith(_path).Load<Prefab>(_path));

    public LoadAsyncRequest LoadAsync()
    {
        var request = ObjectPool<DefaultLoadAsyncRequest>.Shared.Get();
        request.Create();
        // The request keeps its own path, so destroying the loader, which empties _path, does not
        // disturb a running load.
        request.Path = _path;
        return request;
    }

    protected override void OnCreate(string path) => _path = path;

    protected override void OnDestroy() => _path = "";

    // The asset store would return a placeholder for a missing template.
    private static AssetStore AssetsWith(string path) =>
        GameLoop.Current.Assets.Contains(path) ? GameLoop.Current.Assets : throw LoadFailed(path);

    private static SceneObject Instantiate(AssetHandle asset)
    {
        if (asset.Get<Prefab>() is not { } template)
        {
            // Without an object there is no destroy token to release the handle later, so it is
            // released here.
            asset.Release();
            throw LoadFailed(asset.Path);
        }
        var made = template.Create();
        made.SurvivesSceneChanges = true;
        // From here on the object owns the handle, which is released when the object is destroyed.
        made.DestroyToken.Register(asset.Release);
        return made;
    }

    private static SpawnObjectLoadException LoadFailed(string path) => new($"Load asset failed: {path}");

    public sealed class DefaultLoadAsyncRequest : LoadAsyncRequest
    {
        /// <summary>
        /// Not null only while a load is pending; OnDestroy then knows that a handle may still
        /// arrive.
        /// </summary>
        private Task<AssetHandle>? _load;

        internal string Path { get; set; } = "";

        protected override IEnumerator OnProcessLoad()
        {
            var load = _load = AssetsWith(Path).LoadAsync<Prefab>(Path);
            while (!load.IsCompleted)
                yield return null;
            // Cleared before Instantiate takes over the handle; otherwise destroying the request
            // later would release it a second time.
            _load = null;
            // The task is complete, so this does not block; a failed load throws its own
            // exception, not an AggregateException.
            Loaded = Instantiate(load.GetAwaiter().GetResult());
        }

        protected override void OnDestroy()
        {
            base.OnDestroy();
            if (_load != null)
                ReleaseWhenLoaded(_load).Forget();
            (_load, Path) = (null, "");
            // Comes last, because the request may be handed out again as soon as it is returned.
            ObjectPool<DefaultLoadAsyncRequest>.Shared.Return(this);
        }

        private static async Task ReleaseWhenLoaded(Task<AssetHandle> load) => (await load).Release();
    }
}
