using GameEngine;
using Ostrel.Core.SpawnPools.Loaders;

namespace Ostrel.Core.SpawnPools;

/// <summary>
/// The objects of one template. They come back as they were recycled: the pool takes no snapshots, and only passes the additional
/// kinds on to the load request.
/// </summary>
public interface IPool
{
    /// <summary>Null when the loader made nothing.</summary>
    SceneObject? Spawn();
    SceneObject? Spawn(IReadOnlyList<Type>? additional);
    ILoaderAsyncRequest SpawnAsync();
    ILoaderAsyncRequest SpawnAsync(IReadOnlyList<Type>? additional);

    /// <summary>An object that is not of this pool is destroyed.</summary>
    void Recycle(SceneObject? item);

    /// <summary>Idle objects.</summary>
    int Count { get; }
    int SpawnedTimes { get; }

    /// <summary>Destroys the idle objects.</summary>
    void Clear();
}
