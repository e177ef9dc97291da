using Ostrel.Core.SpawnPools.Loaders;

namespace Ostrel.Core.SpawnPools;

public interface ISpawnPools
{
    /// <summary>Made on first use; null when the factory's loaders take no asset path.</summary>
    IPool? this[string assetPath] { get; }

    /// <summary>The owner calls it regularly; now and then it empties the pools that are used least.</summary>
    void Update();
    IPreloadAsyncRequest PreloadAsync(IEnumerable<string> assetPaths);
}
