using GameEngine;
using Ostrel.Core.SpawnPools.Loaders;

namespace Ostrel.Core.SpawnPools;

/// <summary>
/// Pools the objects of one template. It takes no snapshots, so objects come back as they were recycled; the additional snapshot types
/// are only passed on to the load request.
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

    /// <summary>The number of idle objects.</summary>
    int Count { get; }
    int SpawnedTimes { get; }

    /// <summary>Destroys the idle objects.</summary>
    void Clear();
}
