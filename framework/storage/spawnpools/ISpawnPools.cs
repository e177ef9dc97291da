using Ostrel.Core.SpawnPools.Loaders;

namespace Ostrel.Core.SpawnPools;

public interface ISpawnPools
{
    /// <summary>The pool of a path, created at first use; null when the factory's loaders take no asset path.</summary>
    IPool? this[string assetPath] { get; }

    /// <summary>Call once per frame. At intervals it empties the least used pools.</summary>
    void Update();
    IPreloadAsyncRequest PreloadAsync(IEnumerable<string> assetPaths);
}
